using System.Numerics;
using Engine;
using Tables;

namespace Game;

// What only some runs show: the speed button, chests, the day's two modifiers, the pet's skills.
public sealed partial class PlayWindow
{
    public Element addSpeedBtnGo,
        speedGo_1,
        speedGo_2,
        timesGo;
    public Label timesText,
        speedText;

    [NonSerialized]
    bool isFreeAs,
        isOpenSpeedUp;

    static float Fast => Settings.accelerateTimes;

    void ResetSpeed()
    {
        addSpeedBtnGo.Shown = Account.CurChapterId >= OpenFrom.SpeedUp;
        ShowSpeed(false);
        speedText.Text = string.Create(NumberText.Plain, $"x{Fast}");
        RefreshSpeedText();
    }

    void ShowSpeed(bool isFast)
    {
        isOpenSpeedUp = isFast;
        speedGo_1.Shown = !isFast;
        speedGo_2.Shown = isFast;
    }

    /// <summary>Shows how many runs with the speed-up are left, this one included.</summary>
    public void RefreshSpeedText()
    {
        isFreeAs = Vip.GetVIPAddValue(VipPrivilegeId.FreeSpeedUp) > 0;
        timesGo.Shown = !isFreeAs;
        timesText.ShowNumber(Save.addSpeedTimes + (Run.GetIsAddSpeed ? 1 : 0));
    }

    public void Btn_OnSpeedChangeClick()
    {
        if (!IsFighting)
            return;
        if (!Run.GetIsAddSpeed && !isFreeAs)
        {
            Screens.ShowTip(UITipId.AddSpeed);
            return;
        }
        ShowSpeed(!isOpenSpeedUp);
        GameState.SetTimeScale_Init(isOpenSpeedUp ? Fast : 1);
    }

    public void InitBoxData()
    {
        boxGroupGo.Shown = Run.GetCurStageType == Enums.StageType.BoxStage;
        if (!boxGroupGo.Shown)
            return;
        for (var i = 0; i < boxList.Count; i++)
            boxList[i].InitData(Run.GetBoxIdByIndex(i) > 0, Run.GetBoxIdByIndex(i));
        AddBossBox();
    }

    /// <summary>Shows as many boxes as won as the run has picked up.</summary>
    public void AddBossBox()
    {
        for (var i = 0; i < Math.Min(Run.CurBoxStageChestNum, boxList.Count); i++)
            boxList[i].SetIcon();
    }

    /// <summary>Where a won box flies to, in shares of the picture.</summary>
    public Vector2 BoxSlot(int index)
    {
        var slot = (Element)boxList[Math.Clamp(index, 0, boxList.Count - 1)].Object;
        return slot.Center / new Vector2(Ui.Width, Ui.Height) + new Vector2(.5f);
    }

    IEnumerator<Wait> ShowDailyBuffs()
    {
        foreach (var row in dailyBuffList)
            ((Element)row.Object).Alpha = 0;
        yield return Wait.Real(2.6f);
        if (Run.GetCurStageType != Enums.StageType.DailyChallenge)
            yield break;
        foreach (var (row, entry) in dailyBuffList.Zip(Account.GetDailyBuffEntryList()))
        {
            Tween.Alpha((Element)row.Object, 1, .3f).Real();
            row.InitData(entry);
            yield return Wait.Real(.2f);
        }
    }

    void ShowPetSkills()
    {
        var skills = Pets.GetPetRecord(Pets.GetCurFightPetId)?.skillList ?? [];
        for (var i = 0; i < petSkillList.Count; i++)
        {
            petSkillList[i].Object.Shown = i < skills.Count;
            if (i < skills.Count)
                petSkillList[i].OnInitData(skills[i], i);
        }
        desHintGo.Object.Hide();
    }

    /// <summary>Shows what a pet skill does, beside its icon.</summary>
    public void ShowDesHint(UIMgr.DescribeClassHigh dc) => desHintGo.SetHint(dc);

    /// <summary>Refreshes the pet's icons once the hero has rolled for its gifts.</summary>
    public void StartInitInfo()
    {
        foreach (var skill in petSkillList)
            if (skill.IsActive)
                skill.StartInfo();
    }
}
