using Engine;
using Tables;

namespace Game;

// A reward for so many days on which the day's box was opened.
public sealed class SliderRewardItem : Component
{
    public Picture icon,
        btnImg;
    public Label rewardNum,
        dayText;
    public Element already,
        ok;

    [NonSerialized]
    int id;

    [NonSerialized]
    SurpriseBoxDlg? surpriseBoxDlg;

    [NonSerialized]
    SurpriseBoxDataMgr.CollectionData? collectionData;

    bool getBool => collectionData?.state == ClaimState.Done;

    public void Init(int index, SurpriseBoxDlg dialog, SurpriseBoxDataMgr.CollectionData? record)
    {
        id = index;
        surpriseBoxDlg = dialog;
        collectionData = record;
        Object.Shown = record != null;
        if (record == null || ShopSteps.Item(record.id) is not { } item)
            return;
        icon.Sprite = item.iconName;
        btnImg.Sprite = item.loadSpName;
        dayText.Text = $"{record.f_value}";
        rewardNum.Text =
            record.state == ClaimState.Claimed
                ? Texts.Lookup(Words.Claimed)
                : $"x{Common.ConvertIntToString(record.num)}";
        ok.Shown = getBool;
        already.Shown = record.state == ClaimState.Claimed;
    }

    public void GetBtn()
    {
        if (!getBool)
            return;
        var days = collectionData!.f_value;
        surpriseBoxDlg!.Days(
            (host, cb) => Send.GetEveryDayBoxData(host, cb, 1, days),
            () => Analytics.DoStatistics_GetActivityBoxReward($"{id}")
        );
    }
}
