using Engine;

namespace Game;

/// <summary>Asks the player to rate the game. Only five stars lead on to the store's own rating.</summary>
public sealed class FiveStarTip : ScreenCycle
{
    public List<UIStarScoreItem> starList;
    public Button btnImage;

    [NonSerialized]
    int curStar;

    protected override void Enabled()
    {
        foreach (var star in starList)
            star.InitData(this);
        Refresh(0);
    }

    /// <summary>Lights so many stars; 0 for none.</summary>
    public void Refresh(int id)
    {
        curStar = id;
        btnImage.Grey = id == 0;
        foreach (var star in starList)
            star.Refresh(id);
    }

    public void Btn_OnScoreClick()
    {
        if (curStar == 0)
            return;
        if (curStar == starList.Count)
            SDKControl.Instance.RequestReview();
        Object.Hide();
    }
}
