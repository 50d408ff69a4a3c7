/*
 * Cells and the rules page of an event built around boxes. Init fills a cell from a record or
 * table row, and the two cells that can be pressed also keep the SurpriseBoxDlg handed to them, so
 * Init must run before a press. A press goes back through that dialog, either to claim a reward
 * for days or to list a box's contents.
 */
using Engine;
using Tables;

namespace Game;

// A reward for so many days on which the day's box was opened.
public sealed class SliderRewardItem : Component
{
    const int ClaimedText = 9010020;

    public Picture icon, btnImg;
    public Label rewardNum, dayText;
    public Element already, ok;

    [NonSerialized] int id;
    [NonSerialized] SurpriseBoxDlg? surpriseBoxDlg;
    [NonSerialized] SurpriseBoxDataMgr.CollectionData? collectionData;

    /// <summary>
    /// Done means earned but not yet collected; Claimed is a state of its own, and a missing record
    /// gives false.
    /// </summary>
    bool getBool => collectionData?.state == ClaimState.Done;

    public void Init(int index, SurpriseBoxDlg dialog, SurpriseBoxDataMgr.CollectionData? record)
    {
        (id, surpriseBoxDlg, collectionData) = (index, dialog, record);
        // A null record hides the cell, and having been stored above it also makes GetBtn do
        // nothing.
        Object.Shown = record != null;
        if (record == null || ShopSteps.Item(record.id) is not { } item) return;
        (icon.Sprite, btnImg.Sprite) = (item.iconName, item.loadSpName);
        dayText.Text = $"{record.f_value}";
        rewardNum.Text = record.state == ClaimState.Claimed ? Texts.Lookup(ClaimedText) : $"x{Common.ConvertIntToString(record.num)}";
        (ok.Shown, already.Shown) = (getBool, record.state == ClaimState.Claimed);
    }

    public void GetBtn()
    {
        if (!getBool) return;
        // The day count tells the server which reward is meant, while id goes only to the
        // statistics. Copied here, it stays the same if Init swaps the record before the request
        // is built.
        var days = collectionData!.f_value;
        surpriseBoxDlg!.Days((host, cb) => ServerSystem.Instance.GetEveryDayBoxData(host, cb, 1, days), () => TAStatisticsControl.Instance.DoStatistics_GetActivityBoxReward($"{id}"));
    }
}

// One thing that a box may hold.
public sealed class BoxTipItem : Component
{
    public Picture icon, BG;
    public Label numText, probability;

    public void Init(SurprisedBoxHave content)
    {
        if (ShopSteps.Item(content.id) is { } item) (icon.Sprite, BG.Sprite) = (item.iconName, item.loadSpName);
        numText.Text = Common.ConvertIntToString(content.num);
        // A chance of zero or less hides the label instead of showing 0%.
        probability.Shown = content.probability > 0;
        probability.Text = $"{content.probability}%";
    }
}

// A bargain box in the list of all of them.
public sealed class THBoxTipItem : Component
{
    public Label priceText;
    public Picture icon;

    [NonSerialized] int index;
    [NonSerialized] SurpriseBoxDlg? surpriseBoxDlg;

    public void Init(int boxId, string sprite, SurpriseBoxDlg dialog)
    {
        (index, surpriseBoxDlg) = (boxId, dialog);
        icon.Sprite = sprite;
        priceText.Text = Offers.Price(boxId);
    }

    /// <summary>
    /// A box without a row or a content list opens as an empty list.
    /// </summary>
    public void BtnOnClick() => surpriseBoxDlg!.CreateBoxTipItem(ConfigAssetsMgr.Instance._surprisedBoxConfig.GetInfo(index)?.surprisedBoxHaveToList ?? [], isBargain: true);
}

// The rules of the event.
public sealed class SurpriseBoxTip : ScreenCycle
{
    public Label des, des2;

    protected override void SetParams(Params param)
    {
        // Any other parameter leaves both labels as they were.
        switch (param.GetString())
        {
            case "Surprise_01":
                des.Text = Lines(7010021, 7010022, 7010023, 7010024);
                des2.TextId = 7010026;
                break;
            case "Surprise_02":
                des.Text = Lines(7010028, 7010029);
                des2.Text = "";
                break;
        }
    }

    /// <summary>
    /// The last text gets a line break too, so two ids give two lines and a trailing break.
    /// </summary>
    static string Lines(params int[] texts) => string.Concat(texts.Select(id => Texts.Lookup(id) + "\n"));
}
