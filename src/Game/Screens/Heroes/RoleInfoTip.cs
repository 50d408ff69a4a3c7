using Engine;
using Tables;

namespace Game;

// The player's name, face and frame.
public sealed class RoleInfoTip : ScreenCycle
{
    const int Rename = 0,
        LongestName = 12;

    public Picture avatarImage,
        avatarFarmeImage;
    public Label nameText,
        idText,
        vipNumText,
        lockedText,
        cdText,
        nameDiamondText;
    public Element vipNumImg,
        btn_avatarGo,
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
    int curSelectId = 601,
        seconds;

    [NonSerialized]
    double cdTime;

    [NonSerialized]
    bool isUpdateCd;

    [NonSerialized]
    WebRequest request = WebRequest.None;

    static PlayerDataMgr.RoleInfoRecord Record => Account.GetRoleInfoRecord();
    static int NameDiamond => Config.GetCommonParam().NameChangeCost;

    bool IsFrames => curAvatarType == Enums.AvatarType.AvatarFrame;
    int Used => IsFrames ? Record.avatarFrameId : Record.avatarId;

    protected override void Enabled()
    {
        nameDiamondText.Text = $"x{NameDiamond}";
        nameText.Text = Record.name;
        idText.Text = $"ID:{Account.GetRoleId}";
        var vip = Vip.IsCheckMaxVipNum();
        vipNumImg.Shown = vip > 0;
        vipNumText.Text = $"VIP {vip}";
        SelectAvatarType(Enums.AvatarType.Avatar);
        RefreshNameInfo();
        inputPanelGo.Hide();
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

    public void SelectItem(int itemId)
    {
        curSelectId = itemId;
        foreach (var cell in itemList)
            cell.Selected(itemId);
        OnRefreshRoleShow();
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

    // What does not change goes along as it is.
    WebRequest Revise(Action<Json> cb, int type, int avatar, int frame, string name) =>
        Send.ReviseRoleData(Host, cb, null, avatar, frame, name, type);

    public void Btn_OnUsedClick()
    {
        if (request.IsRunning)
            return;
        var (type, id) = (curAvatarType, curSelectId);
        request = Revise(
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
    }

    // One new name a day, the first one free.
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
        if (!isUpdateCd)
            return;
        var left = (int)Math.Round(cdTime - Clock.GameTime);
        if (left <= 0)
            RefreshNameInfo();
        else if (left != seconds)
        {
            seconds = left;
            cdText.Text = CountdownText.ClockForm(left);
        }
    }

    public void Btn_OnInPutClick(bool isFree)
    {
        var name = enterInput.Text;
        if (request.IsRunning || CalculateCD(Record.expireTime) > 0)
            return;
        if (!isFree && !Wallet.HasDiamonds(NameDiamond, "Rename"))
            return;
        if (name == Record.name || name.Length is 0 or > LongestName)
        {
            enterInput.Refused = true;
            return;
        }
        request = Revise(
            reply =>
            {
                Account.WriteRoleName(name, reply["expireTime"].Time());
                if (!isFree)
                    Items.Spend(Item.Diamonds, NameDiamond, "Rename");
                if (!IsActive)
                    return;
                inputPanelGo.Hide();
                RefreshNameInfo();
                nameText.Text = name;
            },
            Rename,
            Record.avatarId,
            Record.avatarFrameId,
            name
        );
    }
}
