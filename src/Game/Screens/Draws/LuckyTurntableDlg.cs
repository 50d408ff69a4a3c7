using Engine;
using Tables;

namespace Game;

/// <summary>The lucky wheel. A spin costs money; the slot on which it stops multiplies the prize.</summary>
public sealed class LuckyTurntableDlg : ScreenCycle
{
    /// <summary>The slots that show one row of the wheel's table, counted clockwise from the top.</summary>
    public sealed record IntItem(params int[] indexList);

    const int TopPrize = 5; // a row of the table
    const int VipSpins = 2;
    const int ExtraSpinText = 9010029;
    const int Slots = 12,
        Degrees = 360 / Slots;
    const string NormalSpin = "1",
        VipSpin = "2";

    // One for each row of the table: the rarer the multiple, the fewer slots it has.
    static readonly List<IntItem> intItemList = [new(0, 3, 7, 9), new(1, 5, 8), new(2, 10), new(4), new(11), new(6)];

    public Element rotateObj,
        dtn3Des,
        turntableTip,
        tabAwardTip;

    /// <summary>The glow of a turning wheel, for a prize of diamonds and for any other.</summary>
    public Element luckTurntable_Diamond_ef,
        luckTurntable_Diamond_ef2;
    public Button btn3;
    public TurntableItem turntableItem;
    public TurntableTipItem turntableTipItem;
    public Label timeText,
        priceText,
        vipPriceText,
        spinText,
        textX;

    /// <summary>The plain prize and the top prize, above the wheel and once more above the chances.</summary>
    public Label JCNum,
        ZGNum,
        JCNum2,
        ZGNum2;
    public Picture Center_Coin,
        ZG_Coin;
    public List<Picture> prizeIcons;
    public UIAwardItem awardItem;

    [NonSerialized]
    readonly List<TurntableItem> turntableItemList = [];

    [NonSerialized]
    readonly List<TurntableTipItem> turntableTipItemList = [];

    [NonSerialized]
    readonly List<UIAwardItem> awardItemList = [];

    [NonSerialized]
    readonly Claim claim = new();

    [NonSerialized]
    bool turntableIng; // from the server's answer until the prize is booked

    [NonSerialized]
    bool buyBool; // a spin is on offer

    [NonSerialized]
    string buyType = NormalSpin;

    static LuckyTurntableDataMgr.TurntableData turntableData => Wheel.turntableData;

    // The multiple and the chance in percent of each row of the table, and the multiple of each slot.
    static List<int> xList => Config._turntableConfig.GetInfoList().ConvertAll(row => row.f_multiple);
    static List<int> probabilityList => Config._turntableConfig.GetInfoList().ConvertAll(row => row.f_probability);
    static List<int> multipleList => [.. Enumerable.Range(0, Slots).Select(slot => xList[RowOf(slot)])];

    static int RowOf(int slot) => intItemList.FindIndex(row => row.indexList.Contains(slot));

    protected override void Enabled()
    {
        HideGlow();
        tabAwardTip.Hide();
        Hear(Wheel.ActionBack, Init);
        GetData();
        Init();
    }

    static void GetData() => Send.GetLuckyTurntableData(Host, Wheel.GetLuckyTurntableDataBack);

    // A wheel that is hidden while it turns pays at once.
    protected override void Disabled()
    {
        Tween.KillAll(rotateObj);
        Reward();
    }

    void Init()
    {
        if (turntableIng)
            return;
        CreaterTurntableItem();
        CreaterTurntableTipItem();
        turntableTip.Hide();
        timeText.Text = ShopSteps.TimeRemaining(turntableData.activityEnd);
        ShowOffer();
        JCNum.Text = Common.ConvertIntToString(turntableData.baseNum);
        ZGNum.Text = Common.ConvertIntToString(turntableData.baseNum * xList[TopPrize]);
        JCNum2.Text = JCNum.Text;
        ZGNum2.Text = ZGNum.Text;
        foreach (var icon in prizeIcons.Append(Center_Coin).Append(ZG_Coin))
            icon.Sprite = Config._itemConfig.IconOf(turntableData.itemId);
    }

    void CreaterTurntableItem() =>
        turntableItemList.Fill(
            turntableItem,
            multipleList.Index(),
            (cell, slot) => cell.Init(slot.Index, $"x{slot.Item}", RowOf(slot.Index))
        );

    void CreaterTurntableTipItem() =>
        turntableTipItemList.Fill(
            turntableTipItem,
            xList.Zip(probabilityList),
            (cell, row) => cell.Init($"x{row.First}", row.Second)
        );

    void ShowOffer()
    {
        var spins = turntableData.currentPickedTimes;
        var isNormal = spins < turntableData.configPickedTimes;
        buyBool = isNormal || (turntableData.vipLevel >= WheelRules.VipOfExtraSpin && spins < VipSpins);
        buyType = isNormal ? NormalSpin : VipSpin;
        btn3.Enabled = buyBool;
        dtn3Des.Shown = !buyBool;
        priceText.Shown = buyBool;
        priceText.Text = isNormal
            ? Offers.Price(FixedPayIds.WheelSpin)
            : $"VIP {WheelRules.VipOfExtraSpin} {Texts.Lookup(ExtraSpinText)}";
        spinText.Shown = buyBool && isNormal;
        // The extra spin costs money too, so its button must say how much.
        vipPriceText.Shown = buyBool && !isNormal;
        vipPriceText.Text = Offers.Price(FixedPayIds.WheelSpin);
    }

    public void OnBtnClick(string button)
    {
        switch (button)
        {
            case "Btn3" when !turntableIng && buyBool && !claim.IsRunning:
                Host.CreateOrder(FixedPayIds.WheelSpin, CallBack_Buy);
                break;
            case "TipBtn":
                turntableTip.Show();
                break;
            case "TipClostBtn":
                turntableTip.Hide();
                break;
            case "TabAwardTipCloseBtn":
                tabAwardTip.Hide();
                break;
            case "Btn_Close" when !turntableIng:
                Object.Hide();
                break;
        }
    }

    /// <summary>The spin has been paid for: asks the server where the wheel stops.</summary>
    public void CallBack_Buy(Json delivery) =>
        claim.Send((host, cb) => Send.BuyLuckyTurntable(host, cb, Host.RepairIfFailed(GetData)), BuyLuckyTurntableBack);

    void BuyLuckyTurntableBack(Json reply)
    {
        Wheel.BuyLuckyTurntableBack(reply);
        Analytics.DoStatistics_GetActivityBoxReward(buyType, $"{turntableData.multiple}");
        turntableIng = true;
        if (IsActive)
            StartRRotate();
        else
            Reward();
    }

    /// <summary>The first or the last of the slots that show a multiple.</summary>
    public static int SlotOf(List<int> multiples, int multiple, bool isLast) =>
        isLast ? multiples.LastIndexOf(multiple) : multiples.IndexOf(multiple);

    /// <summary>The wheel's angle in degrees with that slot at the top, after so many rounds and one more.</summary>
    public static int AngleOf(int slot, int rounds) => Degrees * slot - 360 * rounds - 360;

    void StartRRotate()
    {
        var targetId = Math.Max(SlotOf(multipleList, turntableData.multiple, ScreenDice.Between(0, 1) == 1), 0);
        foreach (var cell in turntableItemList)
            cell.FlickerAnim(false);
        (turntableData.itemId == Item.Diamonds ? luckTurntable_Diamond_ef : luckTurntable_Diamond_ef2).Show();
        rotateObj.Turn %= 360;
        Tween
            .Turn(rotateObj, AngleOf(targetId, ScreenDice.Between(10, 19)), ScreenDice.Between(6, 10))
            .Ease(Ease.InOutCirc)
            .Then(() => Start(DORotateCallback(turntableItemList[targetId])));
    }

    void HideGlow()
    {
        luckTurntable_Diamond_ef.Hide();
        luckTurntable_Diamond_ef2.Hide();
    }

    IEnumerator<Wait> DORotateCallback(TurntableItem won)
    {
        HideGlow();
        won.FlickerAnim(true);
        yield return Wait.Until(() => !won.IsFlickering);
        Reward();
    }

    void Reward()
    {
        if (!turntableIng)
            return;
        turntableIng = false;
        var gains = turntableData.rewardItemList.ConvertAll(item => new PropItem
        {
            itemId = item.id,
            number = item.num * turntableData.multiple,
        });
        Items.Grant(gains, "LuckyTurntable");
        if (!IsActive)
            return;
        CreaterRewardItem(gains);
        textX.Text = $"x{turntableData.multiple}";
        tabAwardTip.Show();
        Init();
    }

    void CreaterRewardItem(List<PropItem> gains) =>
        awardItemList.Fill(awardItem, gains, (cell, item) => cell.InitData(item));
}
