using Engine;
using Protocol;

namespace Game;

/// <summary>A reward for so many days on which the surprise box was opened.</summary>
public sealed class SliderRewardItem : Component
{
    public Picture icon,
        btnImg,
        biankuang; // the item's frame
    public Label rewardNum;
    public Element already,
        ok,
        okPoint;

    [NonSerialized]
    int id;

    [NonSerialized]
    SurpriseBoxDataMgr.CollectionData collectionData = new();

    int iconId => collectionData.id;
    bool getBool => collectionData.state == ClaimState.Done;

    /// <summary>Shows the reward at that place of the bar, from 0.</summary>
    public void Init(int index, SurpriseBoxDataMgr.CollectionData record)
    {
        id = index;
        collectionData = record;
        ShopSteps.ShowItem(iconId, icon, btnImg, biankuang);
        ChangeType();
    }

    // Shows whether the reward is still ahead, can be taken, or has been.
    void ChangeType()
    {
        var isClaimed = collectionData.state == ClaimState.Claimed;
        rewardNum.Text = isClaimed ? Texts.Lookup(Words.Claimed) : $"x{Common.ConvertIntToString(collectionData.num)}";
        already.Shown = isClaimed;
        ok.Shown = getBool;
        okPoint.Shown = getBool;
    }

    public void GetBtn()
    {
        if (!getBool)
            return;
        var days = collectionData.f_value;
        Object
            .GetInParents<SurpriseBoxDlg>()!
            .AskAboutDays(
                (host, cb) => Send.GetEveryDayBoxData(host, cb, SurprisePickup.RewardForDays, days),
                Surprise.GetBoxStageListBack,
                () => Analytics.DoStatistics_GetActivityBoxReward($"{id}")
            );
    }
}
