using System.Globalization;
using Engine;
using Tables;

namespace Game;

// From the start of the program to the main scene: bulletin, version, tables, store sign-in, sign-in. Whatever stops on the way
// leaves something to press, unless only another version of the game would help.
public sealed class LoadingPanel : Component
{
    // The bar creeps to 99 % and waits there for whatever it covers.
    const float BarTime = 10,
        BarLimit = 9.9f;

    // What kind of build this is; the layout says so.
    public bool isOpenTA;
    public Enums.PublisherType publishType;
    public Enums.CDNUrlType cdnType;
    public Enums.ServerURLType m_UrlType;
    public Enums.ChannelType channelType;
    public bool isOpenTest;
    public int hotUpdateVersionId = 19; // of the tables that came with the game
    public bool isCheckBulletin = true;
    public bool isAduit;

    public Element registBtnGo;
    public InputField registField;
    public Element logInBtn;
    public Element reLogInBtn;
    public Label logInDefeate;
    public Element fillGo;
    public Picture fillImage;
    public Label fillText;
    public Label showLanguageText;
    public Element updateGo;
    public Element smallUpdateGo;
    public Element bulletinGo;
    public Label mesText;
    public Element unInstallAndInstallGo;

    readonly List<string> assetNameList = [];
    string assetHotVersion = "1";
    bool isUpdateTime,
        isSignInSuccess;
    float countDownTime;

    protected override void FirstFrame()
    {
        Language.LocalLanguageCheck();
        HearAlways(SDKControl.Instance.OnLoadingUserNameAction, SDKInitFinishEvent);
        Save.EnterLoadingTime = SavedDate.Write(Clock.Now);
        Build.isOpenTAStatistics = isOpenTA;
        Build.isOpenTest = isOpenTest;
        Build.isAudit = isAduit;
        Build.m_PublisherType = publishType;
        Build.m_CDNType = cdnType;
        Build.m_ServerType = m_UrlType;
        Build.m_ChannelType = channelType;
        ShowBar(0);
        RefreshVersionShow();
        Config.LoadPopupData();
        After(
            0.1f,
            () =>
            {
                TALoadingDay();
                BulletinCoro();
            }
        );
    }

    protected override void Frame()
    {
        if (!isUpdateTime)
            return;
        countDownTime = Math.Min(countDownTime + Clock.Delta, BarLimit);
        Fill(countDownTime / BarTime);
    }

    void Fill(float share)
    {
        fillImage.Fill = share;
        fillText.Text = $"{MathF.Round(share * 100)}%";
    }

    // Only these of all that comes and goes.
    void Show(params ReadOnlySpan<Element> parts)
    {
        foreach (
            var part in (ReadOnlySpan<Element>)
                [
                    registBtnGo,
                    registField,
                    logInBtn,
                    reLogInBtn,
                    logInDefeate,
                    fillGo,
                    updateGo,
                    smallUpdateGo,
                    bulletinGo,
                    unInstallAndInstallGo,
                ]
        )
            part.Shown = parts.Contains(part);
        isUpdateTime = fillGo.Shown;
    }

    void ShowBar(float from)
    {
        countDownTime = from;
        Show(fillGo);
    }

    void RefreshVersionShow() => showLanguageText.Text = Build.VersionText;

    // Days in a row and days in all, counted by the day of the year.
    void TALoadingDay()
    {
        var statistics = Analytics;
        var save = Save;
        statistics.UserSet(UserSetType.UserSetOnce, "platform_channels", channelType.ToString());
        statistics.DoStatistics_OpenApp();
        LogInControl.Instance.LogIn();

        var gap = Clock.Now.DayOfYear - (SavedDate.Read(save.logInTime) ?? DateTime.MinValue).DayOfYear;
        if (gap > 0)
        {
            save.lognInDays = gap == 1 ? save.lognInDays + 1 : 1;
            save.allLognInDays++;
            statistics.UserSet(UserSetType.UserSet, "continuous_login_day", save.lognInDays);
            statistics.UserSet(UserSetType.UserSet, "total_login_day", save.allLognInDays);
            if (gap == 1)
                save.errorCodeList = [];
            else if (Milestone(save.allLognInDays) is { } milestone)
                ADjustAgent.Instance.ADjustEventCustom(milestone);
        }
        save.logInTime = SavedDate.Write(Clock.Now);
        save.SaveData();

        static AdjustEventName? Milestone(int days) =>
            days switch
            {
                1 => AdjustEventName.LogInDay_01,
                2 => AdjustEventName.LogInDay_02,
                3 => AdjustEventName.LogInDay_03,
                7 => AdjustEventName.LogInDay_07,
                _ => null,
            };
    }

    // A file that lacks what is read counts as one that did not arrive.
    void Download(string path, Action<Json> read) =>
        Web.Get(
            this,
            Build.ContentUrl + path,
            answer =>
            {
                try
                {
                    if (answer.Error != null)
                        throw new FormatException(answer.Error);
                    read(Json.Parse(answer.Text));
                }
                catch (FormatException problem)
                {
                    World.Log.Info($"{path}: {problem.Message}");
                    Show(reLogInBtn);
                }
            }
        );

    void BulletinCoro() =>
        Download(
            Build.Bulletin_Path,
            file =>
            {
                var bulletin = file[Build.Platform_Tab];
                if (bulletin["status"].Int == 0 || !isCheckBulletin)
                {
                    UpdateCheckCoro();
                    return;
                }
                string[] languages = ["zh_CN", "zh_us", "zh_TW", "zh_ko", "zh_vi", "ja"];
                var language = languages.ElementAtOrDefault((int)Language.GetLanguageType() - 1);
                mesText.Text = language != null ? bulletin["info"][language].Text : "";
                Show(bulletinGo);
            }
        );

    void UpdateCheckCoro() =>
        Download(
            Build.Version_Path,
            file =>
            {
                if (file.Has("newLogInType"))
                    Build.newLogInType = file["newLogInType"].Int;
                var node = file[Build.Platform_Tab][channelType.ToString()];
                if (node["reviewVersionList"].Any(version => version.Text == Device.Instance.Version))
                    isAduit = Build.isAudit = true;
                Send.SetServerURL(publishType, m_UrlType, isAduit, node["arraignmentUserName"].Text);
                Config.SetOSSURL(publishType, cdnType, isAduit);
                assetHotVersion = node["version"].Text;
                assetNameList.AddRange(node["versionName"].Select(name => name.Text));
                RefreshVersionShow();

                var own = Numbers(Device.Instance.Version);
                var wanted = Numbers(node["appVersion"].Text);
                if ((own.Major, own.Minor).CompareTo((wanted.Major, wanted.Minor)) < 0)
                    Show(updateGo);
                else if (own.CompareTo(wanted) < 0)
                    Show(smallUpdateGo);
                else
                    AssetHotUpdate();
            }
        );

    static (int Major, int Minor, int Patch) Numbers(string version)
    {
        var parts = version.Split('.');
        return (
            Number(0) ?? throw new FormatException(version),
            Number(1) ?? throw new FormatException(version),
            Number(2) ?? 0
        );

        int? Number(int index) =>
            int.TryParse(
                parts.ElementAtOrDefault(index),
                NumberStyles.None,
                CultureInfo.InvariantCulture,
                out var number
            )
                ? number
                : null;
    }

    void AssetHotUpdate()
    {
        ShowBar(countDownTime);
        Config.LoadAssets(
            isUpToDate =>
            {
                if (isUpToDate)
                    SDKControl.Instance.InitSDKData();
                else
                {
                    World.Log.Info("热更未完成...");
                    Show(reLogInBtn);
                }
            },
            assetHotVersion,
            hotUpdateVersionId,
            assetNameList
        );
    }

    void SDKInitFinishEvent(string name)
    {
        if (name == "")
        {
            Show(unInstallAndInstallGo);
            return;
        }
        Send.SetUserName(name);
        // By then the store has told who plays.
        After(
            0.5f,
            () =>
            {
                if (isOpenTest)
                    Show(registBtnGo, registField, logInBtn);
                else
                    Btn_OnSignInClick();
            }
        );
    }

    public void Btn_OnSignInClick()
    {
        if (isSignInSuccess)
            return;
        ShowBar(0);
        Send.SignIn(this, CallBack_LogIn, ResultCallBack);
    }

    // Test builds: a fresh account under any name.
    public void Btn_OnRegisterClick()
    {
        if (registField.Text.Length <= 4)
        {
            World.Log.Info($"Regist userName is too short [{registField.Text}]");
            return;
        }
        Preferences.Instance.Clear();
        Send.SetUserName(registField.Text);
        Btn_OnSignInClick();
    }

    public void Btn_OnReLogInClick()
    {
        ShowBar(0);
        BulletinCoro();
    }

    public void Btn_OnNorSmallUpdateClick() => AssetHotUpdate();

    public void Btn_OnGoShopUpdateClick() => Device.Instance.OpenLink(Build.AppStoreURL_Android);

    public void Btn_OnQuitClick() => Application.Instance.Quit();

    void CallBack_LogIn(Json reply)
    {
        try
        {
            LoadingDataMgr.Instance.LogIn(reply);
        }
        catch (FormatException problem)
        {
            World.Log.Info($"sign-in reply: {problem.Message}");
            Fail(problem.Message);
            return;
        }
        isSignInSuccess = true;
        Shop.LoadingLocalPositionData();
        Analytics.SetSuperProperties();
        Do_TAStatistics();
        isUpdateTime = false;
        Fill(1);
        MainScene.Open();
    }

    void ResultCallBack(ServerResult result)
    {
        if (result.Code != ServerResult.Data)
            Fail(result.Code == ServerResult.Done ? $"{result.OpCode}" : result.Text);
    }

    void Fail(string detail)
    {
        logInDefeate.Text = $"PlayerID : {Save.roleID} Error : {detail}";
        Show(logInBtn, logInDefeate);
    }

    static void Do_TAStatistics()
    {
        var statistics = Analytics;
        if (Save.enterGameTimes == 0)
        {
            statistics.DoStatistics_FirstActiviate();
            statistics.DoStatistics_Register(Save.roleID);
        }
        Save.enterGameTimes++;
        Save.SaveData();
        statistics.UserSet(UserSetType.UserSet, "last_login_time", SavedDate.Write(Clock.Now));
        statistics.UserSet(UserSetType.UserSet, "client_version", Device.Instance.Version);
        statistics.UserSet(UserSetType.UserSet, "network_type", ServerSystem.NetworkName);
        statistics.UserSet(UserSetType.UserSet, "platform", "Android");
    }
}
