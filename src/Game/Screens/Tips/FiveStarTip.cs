using Engine;

namespace Game;

/// <summary>Asks how the player likes the game. Five stars lead to the store's own question.</summary>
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
        if (curStar > 4)
            SDKControl.Instance.RequestReview();
        Object.Hide();
    }
}
