using Engine;
using Tables;

namespace Game;

/// <summary>The battle waits; the player sees what he holds, and may go home.</summary>
public sealed class PauseDlg : RunScreen
{
    public List<UIHorseLampShowItem> weaponList,
        attributeList;
    public List<UIDailyBuffShowItem> dailyBuffList;
    public Element voiceCloseGo,
        voiceOpenGo;

    bool isOpen; // sounds and music are on

    protected override void Enabled()
    {
        base.Enabled();
        InitGroup();
    }

    public void InitGroup()
    {
        Fill(weaponList, Options.GetRougeOptionStrList_Weapon());
        Fill(attributeList, Options.GetRougeOptionStrList_Attribute());
        RefreshVoice();
        List<int> entries =
            Run.GetCurStageType == Enums.StageType.DailyChallenge ? Account.GetDailyBuffEntryList() : [];
        for (var i = 0; i < dailyBuffList.Count; i++)
        {
            dailyBuffList[i].Object.Shown = i < entries.Count;
            if (i < entries.Count)
                dailyBuffList[i].InitData(entries[i]);
        }

        void Fill(List<UIHorseLampShowItem> slots, List<RougeOptionsMgr.RougeOptionStr> held)
        {
            for (var i = 0; i < slots.Count; i++)
                if (i < held.Count)
                    slots[i].InitData(isShow: true, GetSprite(held[i].type), held[i].level);
                else
                    slots[i].InitData(isShow: false, "", 1);
        }
    }

    public string GetSprite(Enums.RougeOptionsType type) =>
        OptionPictures.OfHeld(type, Options.GetSkillNumByType(type));

    public void RefreshVoice()
    {
        isOpen = Switches.GetCurVoiceState() && Switches.GetCurBgMusicState();
        voiceOpenGo.Shown = isOpen;
        voiceCloseGo.Shown = !isOpen;
    }

    public void Btn_OnContinueClick() => ResumeAndClose();

    /// <summary>Gives the run up: nothing is reported and nothing is won.</summary>
    public void Btn_OnReturnMainClick()
    {
        Object.Hide();
        Entrance.GoHome(PropTriggerType.Pause);
    }

    /// <summary>Switches sounds and music together; the one that is already as wished stays.</summary>
    public void Btn_OnVoiceClick()
    {
        if (Switches.GetCurVoiceState() == isOpen)
            Switches.SetSoundEffectStatus();
        if (Switches.GetCurBgMusicState() == isOpen)
            Switches.SetBgMusicStatus();
        RefreshVoice();
    }
}
