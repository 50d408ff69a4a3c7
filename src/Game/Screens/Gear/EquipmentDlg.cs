using Engine;
using Tables;

namespace Game;

// One piece of the bag: raise it, put it back to level 1, wear it or take it off.
public sealed class EquipmentDlg : EquipmentSheet
{
    const int Once = 1,
        Reset = 2,
        ToTheTop = 3;

    public Element wearUpBtnGo,
        wearDownBtnGo,
        decomposeBtnGo,
        nextGo,
        costGo,
        levelUpBtnGo,
        levelUpMaxBtnGo,
        effectGo;
    public Label nextText,
        gainText,
        goldText,
        drawingText;
    public Picture drawingImage;

    [NonSerialized]
    int m_OnlyId,
        m_Level;

    [NonSerialized]
    WebRequest request = WebRequest.None;

    static int Gold => Currencies.GetCurrencyByType(Enums.CurrencyType.Gold);

    protected override void OnSetParams(Params param)
    {
        m_OnlyId = param.GetInt();
        InitInfo();
        effectGo.Hide();
    }

    void InitInfo()
    {
        if (Bag.GetEquipmentData(m_OnlyId) is not { } piece || Config.GetInfo(piece.equipmentIndex) is not { } row)
        {
            Object.Hide();
            return;
        }
        m_Level = piece.level;
        ShowPiece(row, m_Level);
        wearUpBtnGo.Shown = !piece.isWear;
        wearDownBtnGo.Shown = piece.isWear;
        decomposeBtnGo.Shown = m_Level > 1;
        nextGo.Shown = costGo.Shown = m_Level < row.maxLevel;
        levelUpBtnGo.Grey = levelUpMaxBtnGo.Grey = !nextGo.Shown;
        nextText.Text = $"+{Common.ConvertIntToString(row.Value(m_Level + 1))}";
        gainText.Text = $"+{row.upValue}";
        if (ConfigAssetsMgr.Instance._equipmentGradeConfig.GetInfo(m_Level) is not { } cost)
            return;
        goldText.ShowCost(Gold, cost.goldNum);
        drawingText.ShowCost(Bag.GetDrawingNumber((int)row.type), cost.drawingNum);
        drawingImage.Sprite = ConfigAssetsMgr.Instance._itemConfig.IconOf((int)row.type);
    }

    public void Btn_OnLevelUpClick() => LevelUpClick(Once);

    public void Btn_OnLevelUpMaxClick() => LevelUpClick(ToTheTop);

    // One level must be payable; how many it becomes is the server's to say.
    void LevelUpClick(int type)
    {
        if (request.IsRunning || Bag.GetEquipmentData(m_OnlyId) is not { } piece)
            return;
        if (!Bag.CanLevelUp(piece))
        {
            Overlay.ShowCommonTipsEffect(Words.LimitReached);
            return;
        }
        var id = m_OnlyId;
        request = Send.Equipment_LevelUpOrDecompose(
            Host,
            reply =>
            {
                Items.Spend(reply["items"], "EquipmentLevelUp");
                var levels = reply["addLv"].Int;
                Bag.LevelUp(id, levels);
                if (IsActive)
                {
                    InitInfo();
                    if (levels > 0)
                        this.Flash(effectGo, .5f);
                }
                Changed();
                Shop.OnRefreshRedPointAction.Raise();
                Analytics.DoStatistics_EquipmentLevelUp(levels, piece.level.ToString());
            },
            type,
            id
        );
        Sounds.PlayerSoundEffect("gearup", 1);
    }

    public void Btn_OnDecomposeClick()
    {
        if (request.IsRunning)
            return;
        var id = m_OnlyId;
        var template = m_EquipmentIndex;
        var level = m_Level;
        request = Send.Equipment_LevelUpOrDecompose(
            Host,
            reply =>
            {
                var items = Items.Gain(reply["items"], "DeCompose");
                Bag.Decompose(id);
                if (IsActive)
                {
                    Offers.ShowAward(items);
                    Object.Hide();
                }
                Changed();
                Analytics.DoStatistics_EquipmentDecompose(template.ToString(), level.ToString());
            },
            Reset,
            id
        );
    }

    public void Btn_OnWearUpClick()
    {
        Bag.OnWearUp(m_OnlyId);
        Wear();
        Bag.OnWearUpEffectAtion.Raise(m_OnlyId);
    }

    public void Btn_OnWearDownClick()
    {
        Bag.OnWearDown(m_OnlyId);
        Wear();
    }

    // Worn at once; the server is told.
    void Wear()
    {
        Changed();
        Send.Equipment_Wear(Host, null, Bag.GetOnWearIdList());
        Sounds.PlayerSoundEffect("wear", 1);
        Object.Hide();
    }

    static void Changed()
    {
        Bag.OnRefreshEquipmentAction.Raise();
        Account.PowerAndHpTAStatistics();
    }

    public override void Btn_OnCloseClick()
    {
        Bag.OnRefreshEquipmentAction.Raise();
        Object.Hide();
    }
}
