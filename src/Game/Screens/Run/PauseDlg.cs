using Engine;
using Tables;

namespace Game;

// The battle waits; the player sees what he holds, and may go home.
public sealed class PauseDlg : ScreenCycle
{
    public List<UIHorseLampShowItem> weaponGroup,
        attributeGroup;
    public List<UIDailyBuffShowLine> dailyBuffList;
    public Element voiceCloseGo,
        voiceOpenGo;

    bool isOpen; // sounds and music are on

    protected override void Enabled()
    {
        Halts.Instance.Begin(this);
        InitGroup();
    }

    protected override void Disabled() => Halts.Instance.End(this);

    public void InitGroup()
    {
        Fill(weaponGroup, Options.GetRougeOptionStrList_Weapon());
        Fill(attributeGroup, Options.GetRougeOptionStrList_Attribute());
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
                    slots[i].InitData(true, GetSprite(held[i].type), held[i].level);
                else
                    slots[i].InitData(false, "", 1);
        }
    }

    public string GetSprite(Enums.RougeOptionsType type) =>
        OptionPictures.OfHeld(type, Options.GetSkillNumByType(type));

    public void RefreshVoice()
    {
        var sound = SoundManager.Instance;
        isOpen = sound.GetCurVoiceState() && sound.GetCurBgMusicState();
        voiceOpenGo.Shown = isOpen;
        voiceCloseGo.Shown = !isOpen;
    }

    public void Btn_OnContinueClick() => Get<DlgAction>()!.Hide();

    // Nothing is reported and nothing is won.
    public void Btn_OnReturnMainClick()
    {
        Object.Hide();
        GoHome(PropTriggerType.Pause);
    }

    // From the end of any run to the main window, and for a reason to what opens there by itself.
    public static void GoHome(PropTriggerType? reason = null)
    {
        GameState.SetTimeScale_Force(1);
        Screens.ChangeWindow(UIWindowID.Main);
        Run.ClearScene();
        if (reason is { } why)
            Host.OnAddActionQueueClick(why);
    }

    // One switch for both; what is already as wished stays.
    public void Btn_OnVoiceClick()
    {
        var sound = SoundManager.Instance;
        if (sound.GetCurVoiceState() == isOpen)
            sound.SetSoundEffectStatus();
        if (sound.GetCurBgMusicState() == isOpen)
            sound.SetBgMusicStatus();
        RefreshVoice();
    }
}
