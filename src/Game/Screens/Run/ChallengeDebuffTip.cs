using Engine;

namespace Game;

/// <summary>Slides a challenge's debuffs across the screen before its fight. Its parameter is the stage's id.</summary>
public sealed class ChallengeDebuffTip : StartEventTip
{
    const float Step = .15f,
        Stay = .5f;

    public List<UIDebuffItem> entryList;

    protected override void OnSetParams(Params param) => InitData(param.GetInt());

    public void InitData(int chapterId)
    {
        foreach (var entry in entryList)
            entry.Object.Hide();
        StopRoutines();
        Start(Present(chapterId));
    }

    IEnumerator<Wait> Present(int chapterId)
    {
        var stage = Config._stageConfig.GetInfo(chapterId);
        var progress = Account.GetChallengRecord(chapterId).progressIndex;
        for (var i = 0; i < entryList.Count && stage != null; i++)
        {
            yield return Wait.Real(Step);
            entryList[i].Object.Shown = entryList[i].InitData(stage, i, progress);
            entryList[i].Move(Step);
        }
        yield return Wait.Real(Stay);
        foreach (var entry in Enumerable.Reverse(entryList))
        {
            if (!entry.Object.Shown)
                continue;
            yield return Wait.Real(Step);
            entry.Remove(Step);
        }
        yield return Wait.Real(Stay);
        Hide();
    }
}
