using Engine;
using Tables;

namespace Game;

/// <summary>The page of one chapter's pack.</summary>
public sealed class UIChapterGiftItem : Component
{
    const int Struck = 4; // the struck-out price is so many times the real one

    public Label chapterText,
        priceText,
        discountText;
    public Element groupTrans;
    public UIAwardItem itemGo;

    /// <summary>The stage after which this pack is sold.</summary>
    [NonSerialized]
    public int m_ChapterId;

    [NonSerialized]
    StageGiftInfo m_Info;

    [NonSerialized]
    UIChapterGiftGroup m_Group;

    /// <summary>Shows that stage's pack with its price.</summary>
    public void InitData(int chapterId, UIChapterGiftGroup group)
    {
        m_ChapterId = chapterId;
        m_Group = group;
        m_Info = Config._stageGiftConfig.GetInfo(chapterId)!;
        UIAwardItem.Fill(itemGo, groupTrans, m_Info.awardList.Props());
        chapterText.Text = Shop.ProductName(m_Info.id);
        priceText.Text = Offers.Price(m_Info.id);
        discountText.Text = Offers.Price(m_Info.id, Struck);
    }

    public void Btn_OnBuyClick() =>
        Offers.Buy(
            m_Info.id,
            "ChapterGift",
            items =>
            {
                if (items.Count > 0)
                    Offers.ShowAward(items);
                Account.BuyChapterGiftRecord(m_ChapterId);
                m_Group.BuyRefresh(m_ChapterId);
            }
        );
}
