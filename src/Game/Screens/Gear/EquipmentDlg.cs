using Engine;
using Protocol;
using Tables;

namespace Game;

/// <summary>
/// One piece of the bag: raise it, put it back to level 1, wear it or take it off. Takes its unique id.
/// </summary>
public sealed class EquipmentDlg : EquipmentSheet
{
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

    [field: NonSerialized]
    Claim claim => field ??= new(this);

    static int Gold => Currencies.GetCurrencyByType(Enums.CurrencyType.Gold);

    protected override void OnSetParams(Params param)
    {
        m_OnlyId = param.GetInt();
        InitInfo();
        effectGo.Hide();
    }

    void InitInfo()
    {
        if (
            Bag.GetEquipmentData(m_OnlyId) is not { } piece
            || Config._equipmentConfig.GetInfo(piece.equipmentIndex) is not { } row
        )
        {
            Object.Hide();
            return;
        }
        m_Level = piece.level;
        ShowPiece(row, m_Level);
        wearUpBtnGo.Shown = !piece.isWear;
        wearDownBtnGo.Shown = piece.isWear;
        decomposeBtnGo.Shown = m_Level > 1;
        var isHighest = m_Level >= row.maxLevel;
        nextGo.Shown = !isHighest;
        costGo.Shown = !isHighest;
        levelUpBtnGo.Grey = isHighest;
        levelUpMaxBtnGo.Grey = isHighest;
        nextText.Text = $"+{Common.ConvertIntToString(row.Value(m_Level + 1))}";
        gainText.Text = $"+{row.upValue}";
        if (Config._equipmentGradeConfig.GetInfo(m_Level) is not { } cost)
            return;
        goldText.ShowCost(Gold, cost.goldNum);
        drawingText.ShowCost(Bag.GetDrawingNumber((int)row.type), cost.drawingNum);
        drawingImage.Sprite = Config._itemConfig.IconOf((int)row.type);
    }

    public void Btn_OnLevelUpClick() => LevelUpClick(GearLevelChange.Once);

    public void Btn_OnLevelUpMaxClick() => LevelUpClick(GearLevelChange.ToTheTop);

    // The player must be able to pay for one level; the server decides how many he gets.
    void LevelUpClick(int type)
    {
        if (claim.IsRunning || Bag.GetEquipmentData(m_OnlyId) is not { } piece)
            return;
        if (!Bag.CanLevelUp(piece))
        {
            Overlay.ShowCommonTipsEffect(Words.LimitReached);
            return;
        }
        var id = m_OnlyId;
        claim.Send(
            (host, cb) => Send.Equipment_LevelUpOrDecompose(host, cb, type, id),
            reply =>
            {
                var levels = Bag.BookLevelUp(id, reply);
                if (IsActive)
                {
                    InitInfo();
                    if (levels > 0)
                        this.Flash(effectGo, .5f);
                }
                Changed();
                Shop.OnRefreshRedPointAction.Raise();
                Analytics.DoStatistics_EquipmentLevelUp(levels, piece.level.ToString());
            }
        );
        Sounds.PlayerSoundEffect("gearup", 1);
    }

    public void Btn_OnDecomposeClick()
    {
        var id = m_OnlyId;
        var template = m_EquipmentIndex;
        var level = m_Level;
        claim.Send(
            (host, cb) => Send.Equipment_LevelUpOrDecompose(host, cb, GearLevelChange.Reset, id),
            reply =>
            {
                var items = Bag.BookReset(id, reply);
                if (IsActive)
                    Offers.ShowAward(items);
                Changed();
                Analytics.DoStatistics_EquipmentDecompose(template.ToString(), level.ToString());
            },
            Object.Hide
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

    // Wearing counts at once and is not taken back when the server does not hear of it.
    void Wear()
    {
        Changed();
        WearClick();
        Sounds.PlayerSoundEffect("wear", 1);
        Object.Hide();
    }

    static void WearClick() => Send.Equipment_Wear(Host, cb: null, Bag.GetOnWearIdList());

    static void Changed()
    {
        ChangeRefresh();
        Account.PowerAndHpTAStatistics();
    }

    static void ChangeRefresh() => Bag.OnRefreshEquipmentAction.Raise();

    public override void Btn_OnCloseClick()
    {
        ChangeRefresh();
        Object.Hide();
    }
}
