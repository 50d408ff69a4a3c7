using Engine;

namespace Game;

/// <summary>The settings: sound, language, gift codes and links, with the account's number and the version.</summary>
public sealed class SettingTip : ScreenCycle
{
    const int RoleIdText = 1902071;

    public SwitchUI voiceSwitch,
        voiceBgSwitch,
        vibrateSwitch;
    public Element redeemCodeBtnGo,
        languagePanelGo,
        faceBookGo,
        discordGo,
        termsGo,
        privacyGo;
    public Label roleIDText,
        versionText;

    protected override void Enabled()
    {
        ShowSwitches();
        Hear(Language.RefreshTextEvent, ShowRoleId);
        ShowRoleId();
        versionText.Text = Build.VersionText;
        languagePanelGo.Hide();
        redeemCodeBtnGo.Shown = Build.isOpenRedeemCode;
        // A link without an address leads nowhere.
        faceBookGo.Shown = Build.facebookUrl != "";
        discordGo.Shown = Build.discordUrl != "";
        termsGo.Shown = Build.termsOfService != "";
        privacyGo.Shown = Build.PrivacyPolicy != "";
    }

    void ShowRoleId() => roleIDText.Text = Texts.Format(RoleIdText, Account.GetRoleId);

    void ShowSwitches()
    {
        voiceSwitch.InitData(Switches.GetCurVoiceState());
        voiceBgSwitch.InitData(Switches.GetCurBgMusicState());
        vibrateSwitch.InitData(Switches.GetCurVibrateState());
    }

    void Switch(SwitchUI pressed, Action toggle)
    {
        pressed.OnHandleClick(toggle);
        ShowSwitches();
    }

    public void Btn_OnVoiceSwitchClick() => Switch(voiceSwitch, Switches.SetSoundEffectStatus);

    public void Btn_OnVoiceBgSwitchClick() => Switch(voiceBgSwitch, Switches.SetBgMusicStatus);

    public void Btn_OnVibrateSwitchClick() => Switch(vibrateSwitch, Switches.SetVibrateStatus);

    public void Btn_OnExitClick() => Object.Hide();

    public void Btn_OnRedeemClick() => Screens.ShowTip(UITipId.RedeemCode);

    public void Btn_OnSetLanguageClick() => languagePanelGo.Show();

    /// <summary>For a feedback button. There is nowhere to send feedback, so the layout has none.</summary>
    public void Btn_OnFeeBackClick() => World.Log.Info("feedback was asked for");

    public void Btn_OpenFaceBook() => Device.Instance.OpenLink(Build.facebookUrl);

    public void Btn_OpenDiscord() => Device.Instance.OpenLink(Build.discordUrl);

    public void Btn_TermsOfService() => Device.Instance.OpenLink(Build.termsOfService);

    public void Btn_PrivacyPolicy() => Device.Instance.OpenLink(Build.PrivacyPolicy);
}
