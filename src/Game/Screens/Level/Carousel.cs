using Engine;

namespace Game;

/// <summary>A card of a level page's carousel: the picture of a land with its enemies.</summary>
public abstract class CarouselCard : Component
{
    public Picture iconImage;
    public UIStageFoes foes;

    /// <summary>The padlock, the picture for what is still to come, and the light of the card in the middle.</summary>
    public Element lockedGo,
        waitSp,
        effectGo;

    /// <summary>The card's number, from 1.</summary>
    [NonSerialized]
    protected int m_ChapterId;

    public abstract void Refresh();

    /// <summary>Shows a stage's land; without a stage, the picture of what is still to come.</summary>
    protected void ShowLand(Tables.StageInfo? stage)
    {
        waitSp.Shown = stage == null;
        iconImage.Shown = stage != null;
        effectGo.Hide();
        if (stage == null)
            return;
        iconImage.Sprite = Config._chapterIconConfig.GetSprite(stage.iconName);
        foes.InitData(stage);
    }

    /// <summary>
    /// Makes the card smaller and fainter the further it is from the middle; from a distance of 1 on it is out of
    /// sight.
    /// </summary>
    public virtual void OnValueChange(float distance)
    {
        var nearness = 1 - Math.Min(MathF.Abs(distance), 1);
        var card = (Element)Object;
        card.Alpha = nearness * .5f + .5f;
        card.Zoom = nearness * .25f + .75f;
        // A shown model is drawn every frame even when it is out of sight, so hide it there.
        foes.Object.Shown = nearness > 0;
    }

    /// <summary>Lights the card up when the carousel's page is its own.</summary>
    public void OnSetIndex(int index) => effectGo.Shown = index + 1 == m_ChapterId;
}

/// <summary>
/// A level page that chooses by a carousel: one card for each chapter, and a last one for those still to come.
/// </summary>
public abstract class CarouselPage<TCard> : Component
    where TCard : CarouselCard
{
    public ScrollView chapterScroll;

    /// <summary>The cards' parent, the start button and the two arrows.</summary>
    public Element groupTrans,
        startBtnGo,
        leftBtnGo,
        rightBtnGo;

    /// <summary>The cards, from the first chapter to the placeholder.</summary>
    [NonSerialized]
    protected readonly List<TCard> cards = [];

    /// <summary>The card in the middle, from 1.</summary>
    [NonSerialized]
    protected int curSelectChapter = 1;

    /// <summary>A run has been asked for and has not begun yet.</summary>
    [NonSerialized]
    protected bool isPointStart;

    /// <summary>What pages the carousel.</summary>
    public UIChapterScroller _uiChapterScroll => chapterScroll.Get<UIChapterScroller>()!;

    protected abstract Tables.StageConfig Stages { get; }

    /// <summary>Whether the last card, which stands for what is still to come, is in the middle.</summary>
    protected bool IsPlaceholder => curSelectChapter > Stages.MaxChapterNum();

    protected abstract TCard MakeCard(int chapter);

    /// <summary>Selects what was selected last, and pages the carousel there.</summary>
    protected abstract void RestoreSelection();

    /// <summary>The carousel has come to the page of this index, from 0.</summary>
    public abstract void OnChangeChapter(int index);

    protected override void Enabled()
    {
        Hear(_uiChapterScroll.OnPageChanged, OnChangeChapter);
        Hear(_uiChapterScroll.OnScrollValueChange, OnScrollerValueChange);
        CreateStageItem();
        isPointStart = false;
    }

    /// <summary>
    /// Makes the cards at the first showing and refreshes them at later ones. The selection comes with them: a page
    /// that got it a frame later would be seen half filled.
    /// </summary>
    public void CreateStageItem()
    {
        foreach (var card in cards)
            card.Refresh();
        while (cards.Count <= Stages.MaxChapterNum())
            cards.Add(MakeCard(cards.Count + 1));
        RestoreSelection();
    }

    /// <summary>Fits highlight, arrows and start button to the selected card.</summary>
    protected void ShowSelection(bool isOpen)
    {
        foreach (var card in cards)
            card.OnSetIndex(curSelectChapter - 1);
        startBtnGo.Shown = isOpen && !IsPlaceholder;
        leftBtnGo.Shown = curSelectChapter > 1;
        rightBtnGo.Shown = !IsPlaceholder;
    }

    public void OnScrollerValueChange(float curValue, List<float> posList)
    {
        for (var i = 0; i < Math.Min(posList.Count, cards.Count); i++)
            cards[i].OnValueChange((posList[i] - curValue) * posList.Count);
    }

    public void Btn_OnPageClick(int way) => _uiChapterScroll.Turn(way);
}
