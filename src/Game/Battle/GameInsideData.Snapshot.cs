namespace Game;

public sealed partial class GameInsideData
{
    // An unfinished run as the local save keeps it. Written by name, in this order.
    public sealed class PlayerInsideData
    {
        public int roleLevel, roleExp, nextRoleExp, curHp;
        public int normalReviveNum, eqReviveNum, petSkillReviveNum;
        public string rougeData = "";            // held options: "id,level/" each
        public int chapterId, chapterType;
        public int seconds;                      // the run clock
        public int goldNum, killEnemyNum, rougeSelectNum, rougeRandomNum;
        public int cameraParamId;
        public bool isDie;
        public int rougeOptionsNumber;
        public List<int> boxMaybeList = [];
        public int curBoxStageChestNum;
        public List<bool> insidePropList = [false, false, false];
        public bool isAddSpeed;
        public int tobbleSkillLevel;
    }
}
