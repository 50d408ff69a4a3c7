using Engine;
using Tables;

namespace Game;

// One paid spin; what the wheel shows multiplies the prize.
public sealed class LuckyTurntableDlg : ScreenCycle
{
    const int Spin = 801,
        TopPrize = 5,
        VipForMore = 3,
        VipSpins = 2,
        FreeSpinText = 9010029;
    const int Degrees = 30;

    public List<int> slotList = []; // for each slot the row of the table that it shows
    public Element rotateObj,
        dtn3Des,
        priceGo,
        turntableTip,
        tabAwardTip,
        effectGo;
    public Button btn3;
    public TurntableItem turntableItem;
    public TurntableTipItem turntableTipItem;
    public Label timeText,
        priceText,
        JCNum,
        ZGNum,
        textX;
    public Picture Center_Coin,
        ZG_Coin;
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
    bool turntableIng,
        buyBool;

    [NonSerialized]
    string buyType = "1";

    static LuckyTurntableDataMgr.TurntableData turntableData => Wheel.turntableData;
    static List<TurntableInfo> Rows => Config._turntableConfig.GetInfoList();

    protected override void Enabled()
    {
        effectGo.Hide();
        tabAwardTip.Hide();
        Hear(Wheel.ActionBack, Init);
        Send.GetLuckyTurntableData(this, Wheel.GetLuckyTurntableDataBack);
        Init();
    }

    // Hidden while it turns, it pays at once.
    protected override void Disabled()
    {
        Tween.KillAll(rotateObj);
        Reward();
    }

    void Init()
    {
        if (turntableIng)
            return;
        turntableItemList.Fill(
            turntableItem,
            slotList.Index(),
            (cell, slot) => cell.Init(slot.Index, Rows[slot.Item].f_multiple, slot.Item)
        );
        turntableTipItemList.Fill(
            turntableTipItem,
            Rows,
            (cell, row) => cell.Init($"x{row.f_multiple}", row.f_probability)
        );
        turntableTip.Hide();
        timeText.Text = ShopSteps.DaysLeft(turntableData.activityEnd);

        var spins = turntableData.currentPickedTimes;
        (buyBool, buyType) =
            spins < turntableData.configPickedTimes
                ? (true, "1")
                : (turntableData.vipLevel >= VipForMore && spins < VipSpins, "2");
        btn3.Enabled = priceGo.Shown = buyBool;
        dtn3Des.Shown = !buyBool;
        priceText.Text = buyType == "1" ? Offers.Price(Spin) : $"VIP {VipForMore} {Texts.Lookup(FreeSpinText)}";
        JCNum.Text = Common.ConvertIntToString(turntableData.baseNum);
        ZGNum.Text = Common.ConvertIntToString(turntableData.baseNum * Rows[TopPrize].f_multiple);
        Center_Coin.Sprite = ZG_Coin.Sprite = Config._itemConfig.IconOf(turntableData.itemId);
    }

    public void OnBtnClick(string button)
    {
        switch (button)
        {
            case "Btn3" when !turntableIng && buyBool && !claim.IsRunning:
                Host.CreateOrder(Spin, CallBack_Buy);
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

    // Paid: now the server turns the wheel.
    public void CallBack_Buy(Json delivery) =>
        claim.Send(
            (host, cb) => Send.BuyLuckyTurntable(host, cb, null),
            reply =>
            {
                Wheel.BuyLuckyTurntableBack(reply);
                Analytics.DoStatistics_GetActivityBoxReward(buyType, $"{turntableData.multiple}");
                turntableIng = true;
                if (IsActive)
                    StartRRotate();
                else
                    Reward();
            }
        );

    // Of several slots with the same multiple the first or the last.
    public static int SlotOf(List<int> multiples, int multiple, bool isLast) =>
        isLast ? multiples.LastIndexOf(multiple) : multiples.IndexOf(multiple);

    // With the slot at the top, after so many rounds and one more.
    public static int AngleOf(int slot, int rounds) => Degrees * slot - 360 * rounds - 360;

    void StartRRotate()
    {
        var dice = ScreenDice;
        var slot = Math.Max(
            SlotOf(slotList.ConvertAll(row => Rows[row].f_multiple), turntableData.multiple, dice.Between(0, 1) == 1),
            0
        );
        foreach (var cell in turntableItemList)
            cell.FlickerAnim(false);
        effectGo.Show();
        rotateObj.Turn %= 360;
        Tween
            .Turn(rotateObj, AngleOf(slot, dice.Between(10, 19)), dice.Between(6, 10))
            .Ease(Ease.InOutCirc)
            .Then(() => Start(DORotateCallback(turntableItemList[slot])));
    }

    IEnumerator<Wait> DORotateCallback(TurntableItem won)
    {
        effectGo.Hide();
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
            itemId = item.itemId,
            number = item.number * turntableData.multiple,
        });
        foreach (var item in gains)
            Items.ItemObtain(item, "LuckyTurntable");
        if (!IsActive)
            return;
        awardItemList.Fill(awardItem, gains, (cell, item) => cell.InitData(item));
        textX.Text = $"x{turntableData.multiple}";
        tabAwardTip.Show();
        Init();
    }
}
