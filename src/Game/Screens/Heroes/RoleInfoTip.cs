using Engine;
using Protocol;
using Tables;

namespace Game;

/// <summary>The profile: the player's name, portrait and frame.</summary>
public sealed class RoleInfoTip : ScreenCycle
{
    public Picture avatarImage,
        avatarFarmeImage;
    public Label nameText,
        idText,
        vipNumText,
        lockedText,
        cdText,
        nameDiamondText;
    public Element btn_avatarGo,
        btn_avatarFrameGo,
        redPoint_Avatar,
        redPoint_AvatarFrame;
    public Element selectBtnGo,
        usedGo,
        unLockedGo,
        inputPanelGo,
        btn_inputGo,
        btn_inputGo_pay,
        cdGo;
    public InputField enterInput;
    public UIRoleAvatarItem itemGo;

    [NonSerialized]
    List<UIRoleAvatarItem> itemList = [];

    [NonSerialized]
    Enums.AvatarType curAvatarType = Enums.AvatarType.Avatar;

    [NonSerialized]
    int curSelectId = Item.FirstAvatar,
        seconds;

    [NonSerialized]
    double cdTime;

    [NonSerialized]
    bool isUpdateCd;

    [field: NonSerialized]
    Claim claim => field ??= new(this);

    static PlayerDataMgr.RoleInfoRecord Record => Account.GetRoleInfoRecord();
    static int nameDiamond => Settings.NameChangeCost;

    bool IsFrames => curAvatarType == Enums.AvatarType.AvatarFrame;
    int Used => IsFrames ? Record.avatarFrameId : Record.avatarId;

    protected override void Enabled()
    {
        Hear(Account.OnRoleInfoChangeRefreshAction, ShowRoleInfo);
        Hear(Vip.OnRefreshMaxVipNumAction, ShowRoleInfo);
        Hear(Host.OnNewDate, RefreshNameInfo);
        nameDiamondText.Text = $"x{nameDiamond}";
        ShowRoleInfo();
        SelectAvatarType(Enums.AvatarType.Avatar);
        RefreshNameInfo();
        inputPanelGo.Hide();
    }

    void ShowRoleInfo()
    {
        nameText.Text = Record.name;
        idText.Text = $"ID:{Account.GetRoleId}";
        vipNumText.Text = Vip.vipData.currentLevel < 0 ? "VIP" : $"VIP {Vip.IsCheckMaxVipNum()}";
    }

    public void Btn_OnSeleceAvatarTypeClick(int type)
    {
        if (type != (int)curAvatarType)
            SelectAvatarType((Enums.AvatarType)type);
    }

    void SelectAvatarType(Enums.AvatarType type)
    {
        curAvatarType = type;
        btn_avatarGo.Shown = !IsFrames;
        btn_avatarFrameGo.Shown = IsFrames;
        itemList.Fill(
            itemGo,
            Config._PalyerIconConfig.GetInfoList(type),
            (cell, row) => cell.InitData(row.itemId, type, this)
        );
        avatarImage.Sprite = Icon(Record.avatarId);
        avatarFarmeImage.Sprite = Icon(Record.avatarFrameId);
        SelectItem(Used);
        foreach (var cell in itemList)
            cell.Used(curSelectId);
    }

    static string Icon(int itemId) => Config._itemConfig.IconOf(itemId);

    /// <summary>Previews a portrait or a frame, whether it is owned or not.</summary>
    public void SelectItem(int itemId)
    {
        curSelectId = itemId;
        foreach (var cell in itemList)
            cell.Selected(itemId);
        OnRefreshRoleShow();
        RedPointRefresh();
    }

    void RedPointRefresh()
    {
        redPoint_Avatar.Shown = Account.CheckAvatarRedPointByType(Enums.AvatarType.Avatar);
        redPoint_AvatarFrame.Shown = Account.CheckAvatarRedPointByType(Enums.AvatarType.AvatarFrame);
    }

    void OnRefreshRoleShow()
    {
        if (Config._PalyerIconConfig.GetInfo(curSelectId) is { } row)
            lockedText.Text = Texts.Format(row.languageId, row.lockValue);
        (IsFrames ? avatarFarmeImage : avatarImage).Sprite = Icon(curSelectId);
        var isOwned = Account.CheckAvatarLocked(curAvatarType, curSelectId);
        selectBtnGo.Shown = isOwned && curSelectId != Used;
        usedGo.Shown = isOwned && curSelectId == Used;
        unLockedGo.Shown = !isOwned;
    }

    // The server wants all three values each time, also those that do not change.
    void Revise(Action<Json> booked, int type, int avatar, int frame, string name, Action? ifOpen = null) =>
        claim.Send(
            (host, cb) => Send.ReviseRoleData(host, cb, resultCb: null, avatar, frame, name, type),
            booked,
            ifOpen
        );

    public void Btn_OnUsedClick()
    {
        var type = curAvatarType;
        var id = curSelectId;
        Revise(
            _ =>
            {
                Account.SelectRoleAvatar(type, id);
                if (!IsActive || type != curAvatarType)
                    return;
                foreach (var cell in itemList)
                    cell.Used(id);
                OnRefreshRoleShow();
            },
            (int)type,
            IsFrames ? Record.avatarId : id,
            IsFrames ? id : Record.avatarFrameId,
            Record.name
        );
    }

    public void Btn_OnChangeNamePanelClick(bool isShow)
    {
        inputPanelGo.Shown = isShow;
        enterInput.Text = "";
        enterInput.Hint = Record.name;
        enterInput.Refused = false;
    }

    // The name may change once in 24 hours; the first change is free.
    void RefreshNameInfo()
    {
        var left = CalculateCD(Record.expireTime);
        isUpdateCd = left > 0;
        btn_inputGo.Shown = !isUpdateCd && Record.exchangNameNum <= 0;
        btn_inputGo_pay.Shown = !isUpdateCd && Record.exchangNameNum > 0;
        cdGo.Shown = isUpdateCd;
        cdTime = Clock.GameTime + left;
        seconds = -1;
    }

    static int CalculateCD(DateTime renamed) => Math.Max((int)(renamed.AddDays(1) - Clock.Now).TotalSeconds, -1);

    protected override void Frame()
    {
        if (isUpdateCd)
            UpdateCd();
    }

    void UpdateCd()
    {
        var left = (int)Math.Round(cdTime - Clock.GameTime);
        if (left <= 0)
            RefreshNameInfo();
        else if (left != seconds)
        {
            seconds = left;
            cdText.Text = CountdownText.ClockForm(left);
        }
    }

    /// <summary>Enter in the field does what the button below it would.</summary>
    public void OnNameEntered() => Btn_OnInPutClick(Record.exchangNameNum <= 0);

    public void Btn_OnInPutClick(bool isFree)
    {
        if (claim.IsRunning || CalculateCD(Record.expireTime) > 0)
            return;
        if (!isFree && !Wallet.HasDiamonds(nameDiamond, "Rename"))
            return;
        if (PlayerName.Accept(enterInput.Text) is not { } name || name == Record.name)
        {
            enterInput.Refuse();
            return;
        }
        Revise(
            reply =>
            {
                Account.BookName(name, isFree ? 0 : nameDiamond, reply);
                RefreshNameInfo();
            },
            ProfileChange.Name,
            Record.avatarId,
            Record.avatarFrameId,
            name,
            inputPanelGo.Hide
        );
    }
}
