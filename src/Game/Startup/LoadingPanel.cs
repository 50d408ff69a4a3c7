/*
 * Runs the start as a chain of steps in which each one begins the next from its callback: Begin,
 * BulletinCoro, UpdateCheckCoro, AssetHotUpdate, AssetsLoaded, then the store sign-in, whose
 * signal leads to SDKInitFinishEvent, and at last Btn_OnSignInClick and CallBack_LogIn, which
 * opens the main scene. Show decides which part is on the screen and, through fillGo, whether the
 * progress bar moves. A failed download or update leaves the button that starts the chain again at
 * the bulletin, while a failed sign-in leaves the one that repeats just the sign-in. The fields
 * keep what the version file said, so that later steps and button presses can use it.
 */
using System.Globalization;
using Engine;

namespace Game;

/// <summary>
/// Leads from the start of the program to the main scene: bulletin, version, bundles, store sign-in, sign-in.
/// Whatever stops on the way leaves something to press.
/// </summary>
public sealed class LoadingPanel : Component
{
    // The bar creeps to 99 % and waits there for whatever it covers.
    const float BarTime = 10,
        BarLimit = 9.9f;
    const float AttributionDelay = 10;
    const int FromCopyText = 1901020,
        AfreshText = 1901021;

    // The bulletin's keys, in the order of the languages' numbers.
    static readonly string[] bulletinLanguages = ["zh_CN", "zh_us", "zh_TW", "zh_ko", "zh_vi", "ja"];

    // What kind of build this is; the layout says so.
    public bool isOpenTA;
    public int m_TAMode = 2;
    public PublisherData m_PublisherData = new();

    /// <summary>Whether the developer's log is shown.</summary>
    public bool isOpenDebug = true;

    /// <summary>Whether this is a test build, with the tester's tools.</summary>
    public bool isOpenTest;
    /// <summary>
    /// Bundles are fetched when the content server's version is above this and above the stored
    /// one. With 19 here, an offered 20 is downloaded once and later taken from the data folder,
    /// while an offered 19 fetches nothing.
    /// </summary>
    public int hotUpdateVersionId = 19; // of the tables that came with the game
    public bool isCheckBulletin = true;
    /// <summary>
    /// Set by the layout, and switched on by UpdateCheckCoro when the version file lists this
    /// version under review. It takes part in the choice of server and bundle address.
    /// </summary>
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
    public Bulletin bulletinGo;
    public Element unInstallAndInstallGo;
    public Element mendedGo;
    public Label mendedText;
    public List<Element> storeBtnList;
    public Element callMeBtn;

    readonly List<string> assetNameList = [];
    /// <summary>
    /// UpdateCheckCoro replaces this before the bundles are asked for. A text that is not a plain
    /// number counts as version 0 there, so nothing is downloaded.
    /// </summary>
    string assetHotVersion = "1";
    string arraignmentUserName = "0";
    /// <summary>
    /// isUpdateTime follows the visibility of fillGo through Show; a successful sign-in clears it
    /// while the bar stays visible.
    /// </summary>
    bool isUpdateTime,
        isSignInSuccess,
        hasStoreAnswered;
    /// <summary>
    /// Seconds that the bar has run, not a share: 4 of the 10 seconds of BarTime fill it to 40 %.
    /// </summary>
    float countDownTime;

    /// <summary>
    /// Whether the start's first questions are answered: it now waits for the store, or for the player.
    /// </summary>
    public bool IsWaiting => hasStoreAnswered || !fillGo.Shown;

    /// <summary>
    /// Copies the layout's settings into Build before the chain begins, since later steps read them
    /// there. The store signal is heard from here on, long before InitSDKData raises it.
    /// </summary>
    protected override void FirstFrame()
    {
        Language.LocalLanguageCheck();
        HearAlways(SDKControl.Instance.OnLoadingUserNameAction, SDKInitFinishEvent);
        // Launch reads this time in the main scene to work out how many seconds the start took.
        Save.EnterLoadingTime = SavedDate.Write(Clock.Now);
        World.Log.IsDebug = isOpenDebug;
        Build.isOpenTAStatistics = isOpenTA;
        Build.taMode = m_TAMode;
        Build.isOpenTest = isOpenTest;
        Build.isAudit = isAduit;
        Build.m_PublisherType = m_PublisherData.publishType;
        Build.m_CDNType = m_PublisherData.cdnType;
        Build.m_ServerType = m_PublisherData.m_UrlType;
        Build.m_ChannelType = m_PublisherData.channelType;
        callMeBtn.Shown = Build.CallMeURL != "";
        foreach (var button in storeBtnList)
            button.Shown = Build.AppStoreURL_Android != "";
        ShowBar(0);
        RefreshVersionShow();
        Config.LoadPopupData(m_PublisherData.publishType, m_PublisherData.cdnType);
        Delay.DelayInvoke(this, Begin, 0.1f, timeScale: true);
    }

    void Begin()
    {
        TALoadingDay();
        // Files that had to be mended are named to the player first. The chain then rests until a
        // button calls Btn_OnReLogInClick, which goes on to the bulletin.
        var mended = Device.Instance.Mended;
        if (mended.Count == 0)
        {
            BulletinCoro();
            return;
        }
        mendedText.Text = string.Join(
            "\n\n",
            mended.Select(file => Texts.Format(file.Value ? FromCopyText : AfreshText, file.Key))
        );
        Show(mendedGo);
    }

    protected override void Frame()
    {
        if (!isUpdateTime)
            return;
        // The cap of 9.9 seconds holds the bar at 99 %; CallBack_LogIn alone fills it to the end.
        countDownTime = Math.Min(countDownTime + Clock.Delta, BarLimit);
        Fill(countDownTime / BarTime);
    }

    void Fill(float share)
    {
        fillImage.Fill = share;
        fillText.Text = $"{MathF.Round(share * 100)}%";
    }

    // Shows these, and hides everything else that comes and goes.
    void Show(params ReadOnlySpan<SceneObject> parts)
    {
        // A part that is missing from this list is neither shown nor hidden by Show, so each new
        // panel that comes and goes must be added here.
        SceneObject[] all =
        [
            registBtnGo,
            registField,
            logInBtn,
            reLogInBtn,
            logInDefeate,
            fillGo,
            updateGo,
            smallUpdateGo,
            bulletinGo.Object,
            unInstallAndInstallGo,
            mendedGo,
        ];
        foreach (var part in all)
            part.Shown = parts.Contains(part);
        isUpdateTime = fillGo.Shown;
    }

    /// <summary>
    /// Takes seconds, as countDownTime does: 0 starts the bar afresh, and the present countDownTime
    /// lets it go on from where it stood.
    /// </summary>
    void ShowBar(float from)
    {
        countDownTime = from;
        Show(fillGo);
    }

    void RefreshVersionShow() => showLanguageText.Text = Build.VersionText;

    // Days in a row and days in all, counted by the day of the year.
    void TALoadingDay()
    {
        Analytics.UserSet(UserSetType.UserSetOnce, "platform_channels", m_PublisherData.channelType.ToString());
        Analytics.DoStatistics_OpenApp();
        LogInControl.Instance.LogIn(logType: 0);

        var gap = Clock.Now.DayOfYear - (SavedDate.Read(Save.logInTime) ?? DateTime.MinValue).DayOfYear;
        // A second start on the same day gives 0 and counts nothing. From day 40 to day 41 the gap
        // is 1 and the row grows by one; from day 40 to day 43 it is 3, so the row starts again at
        // 1 while the total still grows by one.
        if (gap > 0)
        {
            Save.lognInDays = gap == 1 ? Save.lognInDays + 1 : 1;
            Save.allLognInDays++;
            Analytics.UserSet(UserSetType.UserSet, "continuous_login_day", Save.lognInDays);
            Analytics.UserSet(UserSetType.UserSet, "total_login_day", Save.allLognInDays);
            if (gap == 1)
                Save.errorCodeList = [];
            else if (Milestone(Save.allLognInDays) is { } milestone)
                ADjustAgent.Instance.ADjustEventCustom(milestone);
        }
        // Written after the gap was taken, because the gap is measured against the previous start.
        Save.logInTime = SavedDate.Write(Clock.Now);
        Save.SaveData();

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
            Build.ContentUrl(m_PublisherData.publishType, m_PublisherData.cdnType) + path,
            answer =>
            {
                // The try also covers the read callback, so a missing key or a malformed version
                // number ends like a failed download: a line in the log and the button to start
                // again.
                try
                {
                    if (answer.Error != null)
                        throw new FormatException(answer.Error);
                    read(Json.Parse(answer.Text));
                }
                catch (Exception problem)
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
                // The file must arrive and hold this platform's entry even when isCheckBulletin is
                // off, as the status is read first.
                if (bulletin["status"].Int == 0 || !isCheckBulletin)
                {
                    UpdateCheckCoro();
                    return;
                }
                // The language numbers begin at 1 and the array at 0, so number 3 gives "zh_TW". A
                // number outside the array gives null, and the bulletin is shown with an empty
                // text.
                var language = bulletinLanguages.ElementAtOrDefault((int)Language.GetLanguageType() - 1);
                bulletinGo.ShowData(language != null ? bulletin["info"][language].Text : "");
                Show(bulletinGo.Object);
            }
        );

    void UpdateCheckCoro() =>
        Download(
            Build.Version_Path,
            file =>
            {
                if (file.Has("newLogInType"))
                    Build.newLogInType = file["newLogInType"].Int;
                var node = file[Build.Platform_Tab][m_PublisherData.channelType.ToString()];
                // This must be settled before the calls below, which pass isAduit on to choose the
                // server and the bundle address.
                if (node["reviewVersionList"].Any(version => version.Text == Device.Instance.Version))
                    isAduit = true;
                Build.isAudit = isAduit;
                arraignmentUserName = node["arraignmentUserName"].Text;
                Send.SetServerURL(m_PublisherData.publishType, m_PublisherData.m_UrlType, isAduit, arraignmentUserName);
                Config.SetOSSURL(m_PublisherData.publishType, m_PublisherData.cdnType, isAduit);
                assetHotVersion = node["version"].Text;
                // A repeated start appends the same names again. That does no harm, as the bundle
                // update just asks whether the list contains a name.
                assetNameList.AddRange(node["versionName"].Select(name => name.Text));
                RefreshVersionShow();

                var own = Numbers(Device.Instance.Version);
                var wanted = Numbers(node["appVersion"].Text);
                // A difference in major or minor number stops the start: 1.2.9 against 1.3.0 shows
                // updateGo. A difference in the patch alone, 1.3.0 against 1.3.2, shows
                // smallUpdateGo, which the player may pass over. An equal or newer version goes
                // straight on to the bundles.
                if ((own.Major, own.Minor).CompareTo((wanted.Major, wanted.Minor)) < 0)
                    Show(updateGo);
                else if (own.CompareTo(wanted) < 0)
                    Show(smallUpdateGo);
                else
                    AssetHotUpdate();
            }
        );

    /// <summary>
    /// Compares as numbers, so that 1.10 is above 1.9. Major and minor are required, and a bad one
    /// throws; a missing or unreadable patch counts as 0, so "1.4" gives (1, 4, 0).
    /// </summary>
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
        Config.LoadAssets(AssetsLoaded, assetHotVersion, hotUpdateVersionId, assetNameList);
    }

    /// <summary>
    /// Called with isOver false for each bundle that does not open; those calls are passed over,
    /// because the closing call carries the result of the whole update.
    /// </summary>
    void AssetsLoaded(string result, bool isOver)
    {
        if (!isOver)
            return;
        if (result == ConfigAssetsMgr.UpToDate)
        {
            // Its answer comes back through OnLoadingUserNameAction to SDKInitFinishEvent, at once
            // if the store was already asked during this run.
            SDKControl.Instance.InitSDKData();
            return;
        }
        World.Log.Info("热更未完成...");
        Show(reLogInBtn);
    }

    void SDKInitFinishEvent(string name)
    {
        if (name == "")
        {
            Show(unInstallAndInstallGo);
            return;
        }
        hasStoreAnswered = true;
        Send.SetUserName(name);
        // Half a second later the store has told who plays.
        Delay.DelayInvoke(this, OfferSignIn, 0.5f, timeScale: true);
        // Hosted by CoroutineHelper instead of this panel, because the main scene may have opened
        // before the ten seconds are over.
        Delay.DelayInvoke(CoroutineHelper.GetInstance(), ReadAttribution, AttributionDelay, timeScale: true);
    }

    void OfferSignIn()
    {
        if (isOpenTest)
            Show(registBtnGo, registField, logInBtn);
        else
            Btn_OnSignInClick();
    }

    // Where the player came from is asked until it is known, and told to analytics once.
    static void ReadAttribution()
    {
        // An empty answer saves nothing, so the next start asks again. Once a text is saved, later
        // starts return here.
        if (Save.netWorkAttribution != "" || SDKControl.Instance.GetAttribution() is not { Length: > 0 } text)
            return;
        Save.netWorkAttribution = text;
        Save.SaveData();
        var attribution = Json.Parse(text);
        Analytics.UserSet(UserSetType.UserSetOnce, "channel", attribution["network"].Text);
        Analytics.UserSet(UserSetType.UserSetOnce, "creative", attribution["creative"].Text);
        Analytics.UserSet(UserSetType.UserSetOnce, "campaign", attribution["campaign"].Text);
    }

    public void Btn_OnSignInClick()
    {
        if (isSignInSuccess)
            return;
        ShowBar(0);
        Start(AwaitSignIn(Send.SignIn(this, CallBack_LogIn, ResultCallBack)));
    }

    // A reply that cannot be read ends without a result, and the bar would wait for ever.
    IEnumerator<Wait> AwaitSignIn(WebRequest request)
    {
        while (request.IsRunning)
            yield return Wait.NextFrame;
        // Fail hides fillGo, so a visible bar without success means that neither callback has
        // dealt with the reply. The check also keeps an error that is already shown from being
        // overwritten by an empty one.
        if (!isSignInSuccess && fillGo.Shown)
            Fail("");
    }

    /// <summary>In test builds: signs in to the account of the typed name, and forgets what the device kept.</summary>
    public void Btn_OnRegisterClick()
    {
        // Needs at least five characters: "abcd" is refused and "abcde" is taken.
        if (registField.Text.Length <= 4)
        {
            World.Log.Info($"Regist userName is too short [{registField.Text}]");
            return;
        }
        Save.BeginAnew();
        Config.LoadPopupData(m_PublisherData.publishType, m_PublisherData.cdnType); // the models are new, too
        Send.SetTestUserName(registField.Text);
        Btn_OnSignInClick();
    }

    public void Btn_OnReLogInClick()
    {
        ShowBar(0);
        BulletinCoro();
    }

    public void Btn_OnGoOnClick() => Btn_OnReLogInClick();

    public void Btn_OnCallMeClick() => Device.Instance.OpenLink(Build.CallMeURL);

    /// <summary>
    /// Needs no second look at the version file: UpdateCheckCoro stored the bundle version and
    /// names before it offered the small update.
    /// </summary>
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
        // These steps need the filled models: Do_TAStatistics, for one, reports the role id that
        // the reply has just brought.
        Shop.LoadingLocalPositionData();
        Analytics.SetSuperProperties();
        Do_TAStatistics();
        isSignInSuccess = true;
        // Without this, Frame would draw the bar back to 99 % or less after it was filled.
        isUpdateTime = false;
        Fill(1);
        MainScene.Open();
    }

    void ResultCallBack(ServerResult result)
    {
        // A result with data is left to CallBack_LogIn. Of the others, Done carries no data to
        // sign in with and is reported by its OpCode, the rest by their text.
        if (result.Code != ServerResult.Data)
            Fail(result.Code == ServerResult.Done ? $"{result.OpCode}" : result.Text);
    }

    void Fail(string detail)
    {
        logInDefeate.Text = $"PlayerID : {Account.GetRoleId} Error : {detail}";
        Show(logInBtn, logInDefeate);
    }

    static void Do_TAStatistics()
    {
        if (Save.enterGameTimes == 0)
        {
            Analytics.DoStatistics_FirstActiviate();
            Analytics.DoStatistics_Register(Account.GetRoleId);
        }
        // Raised after the check above, so that the first sign-in still counts as one. It also
        // ends the stage reports of ConfigAssetsMgr.EnterStage, which are sent while this is 0.
        Save.enterGameTimes++;
        Save.SaveData();
        Analytics.UserSet(UserSetType.UserSet, "last_login_time", SavedDate.Write(Clock.Now));
        Analytics.UserSet(UserSetType.UserSet, "client_version", Device.Instance.Version);
        Analytics.UserSet(UserSetType.UserSet, "network_type", ServerSystem.NetworkName);
        Analytics.UserSet(UserSetType.UserSet, "platform", "Android");
    }
}
