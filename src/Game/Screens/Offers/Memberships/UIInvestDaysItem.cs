using Engine;

namespace Game;

/// <summary>A login day with the reward of each investment.</summary>
public sealed class UIInvestDaysItem : Component
{
    public Element dayImage;
    public Label dayText;
    public List<UIInvestAwardItem> awardList;

    /// <summary>Shows a day of a page, grey until it has come.</summary>
    public void InitData(int pageId, int dayId)
    {
        for (var i = 0; i < awardList.Count; i++)
            awardList[i].InitData(pageId, i + 1, dayId);
        dayText.Text = dayId.ToString();
        dayImage.Grey = Invest.GetInvestBankRecord(pageId).logInDays < dayId;
    }
}
