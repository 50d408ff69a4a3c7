using Engine;

namespace Game;

// Sound, language, gift codes, links, and the account's number.
public sealed class SettingTip : ScreenCycle
{
    const int RoleIdText = 1902071;

    public Toggle voiceSwitch,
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

    static SoundManager Sounds => SoundManager.Instance;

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
        voiceSwitch.IsOn = Sounds.GetCurVoiceState();
        voiceBgSwitch.IsOn = Sounds.GetCurBgMusicState();
        vibrateSwitch.IsOn = Sounds.GetCurVibrateState();
    }

    // The switches also speak when they are set to what is stored.
    void Switch(bool isOn, bool stored, Action store)
    {
        if (isOn == stored)
            return;
        store();
        SoundSys.Instance.PlaySoundByType(SoundType.CommonButton);
        ShowSwitches();
    }

    public void Btn_OnVoiceSwitchClick(bool isOn) =>
        Switch(isOn, Sounds.GetCurVoiceState(), Sounds.SetSoundEffectStatus);

    public void Btn_OnVoiceBgSwitchClick(bool isOn) =>
        Switch(isOn, Sounds.GetCurBgMusicState(), Sounds.SetBgMusicStatus);

    public void Btn_OnVibrateSwitchClick(bool isOn) =>
        Switch(isOn, Sounds.GetCurVibrateState(), Sounds.SetVibrateStatus);

    public void Btn_OnExitClick() => Object.Hide();

    public void Btn_OnRedeemClick() => Screens.ShowTip(UITipId.RedeemCode);

    public void Btn_OnSetLanguageClick() => languagePanelGo.Show();

    public void Btn_OpenFaceBook() => Device.Instance.OpenLink(Build.facebookUrl);

    public void Btn_OpenDiscord() => Device.Instance.OpenLink(Build.discordUrl);

    public void Btn_TermsOfService() => Device.Instance.OpenLink(Build.termsOfService);

    public void Btn_PrivacyPolicy() => Device.Instance.OpenLink(Build.PrivacyPolicy);
}
