using Engine;
using Tables;

namespace Game;

/// <summary>One upgrade as a card: to be chosen, or only to be looked at.</summary>
public sealed class RougeOptionsItem : Component
{
    const int TextWeapon = 1907003,
        TextBoost = 1907005,
        TextRed = 1907006;
    const float BlinkSeconds = .6f;

    public Label typeText,
        itemName,
        itemDes,
        combText;
    public Picture iconImage,
        redStarImage;
    public Element loadImage,
        starGo,
        redStarGo,
        newGo,
        combGo,
        blackGo,
        effectGo,
        exclusiveGo;
    public List<Picture> starList,
        weaponIconList,
        boostImages,
        redImages;
    public List<Element> recipeList;
    public string attackSprite = "",
        attributeSprite = "",
        redSprite = ""; // the grounds of a weapon, an attribute, a red form

    [NonSerialized]
    RougeOptionsDlg? dlg;

    [NonSerialized]
    Tween m_Sequence;

    [NonSerialized]
    List<Tween> sqList = [];

    /// <summary>The upgrade on this card.</summary>
    public Enums.RougeOptionsType type { get; private set; }

    /// <summary>
    /// The card refuses presses, and does not light up under the mouse: a story lets only some be taken.
    /// </summary>
    public bool isReturnClick
    {
        get => !((Button)Object).Enabled;
        private set => ((Button)Object).Enabled = !value;
    }

    /// <summary>
    /// Fills the card. Without a dialog it is only shown; "isLight" lets the star blink that it would bring.
    /// </summary>
    public void InitData(RougeOptionsMgr.RougeOptionStr item, RougeOptionsDlg? dlg, bool isLight)
    {
        item = TobbleRougeStr(item);
        type = item.type;
        this.dlg = dlg;
        isReturnClick = false;
        itemName.Text = item.name;
        itemDes.Text = InLines(item.des);
        iconImage.Sprite = GetSprite(type, item.level);
        if (item.level >= WeaponLevel.Red)
            StandOn(redSprite, TextRed);
        else if (RougeOptionsMgr.IsWeapon(type))
            StandOn(attackSprite, TextWeapon);
        else
            StandOn(attributeSprite, TextBoost);
        exclusiveGo.Shown = item.exclusiveId == 1;
        newGo.Shown = item.level == 1;
        ShowLevel(item.level, isLight);
        ShowCombinations();
        blackGo.Hide();
        effectGo.Hide();
        ((Element)Object).ReceivesRays = dlg != null;
    }

    // Gives the card its ground and kind. The labels' outline follows the ground's colour.
    void StandOn(string ground, int kindText)
    {
        typeText.TextId = kindText;
        loadImage.Skin = Ui.Current.Skin(ground);
        var outline = loadImage.Skin?.TextOn(Ui.Current.Palette)?.Outline;
        typeText.Style = typeText.Style with { Outline = outline };
        itemName.Style = itemName.Style with { Outline = outline };
    }

    void ShowLevel(int level, bool isLight)
    {
        m_Sequence.Kill();
        OptionPictures.ShowStars(level, starList, starGo, redStarGo);
        starGo.Shown &= type != Enums.RougeOptionsType.RecoveryHp;
        foreach (var star in starList)
            star.Opacity = 1;
        redStarImage.Opacity = 1;
        if (level >= WeaponLevel.Red)
            m_Sequence = Blink(redStarImage);
        else if (isLight && level > 0)
            m_Sequence = Blink(starList[level - 1]);

        static Tween Blink(Picture star) => Tween.Opacity(star, .2f, BlinkSeconds).Real().Yoyo();
    }

    // Shows the weapons that this boost turns red; those that the hero holds beckon.
    void ShowCombinations()
    {
        foreach (var pulse in sqList)
            pulse.Kill();
        sqList.Clear();
        var weapons = RougeOptionsMgr.IsAttribute(type)
            ? Options.RemoveUnLockedAndSomeWeapon(Config._weaponSkillConfig.GetAttributeWeaponList(type))
            : [];
        combGo.Shown = weapons.Count > 0;
        // Several recipes need the caption's room.
        combText.Shown = weapons.Count == 1;
        for (var i = 0; i < recipeList.Count; i++)
        {
            var icon = weaponIconList[i];
            recipeList[i].Shown = i < weapons.Count;
            icon.Zoom = 1;
            if (i >= weapons.Count)
                continue;
            var weapon = (Enums.RougeOptionsType)weapons[i];
            icon.Sprite = GetSprite(weapon, 1);
            boostImages[i].Sprite = GetSprite(type, 1);
            redImages[i].Sprite = GetSprite(weapon, WeaponLevel.Red);
            if (Options.GetSkillNumByType(weapon) > 0)
                sqList.Add(icon.Beckon());
        }
    }

    public string GetSprite(Enums.RougeOptionsType type, int level) => OptionPictures.Of(type, level);

    // The wizard's red weapon comes as one of its spells.
    public RougeOptionsMgr.RougeOptionStr TobbleRougeStr(RougeOptionsMgr.RougeOptionStr item)
    {
        if (item.type != Enums.RougeOptionsType.MagicalSpell || item.level < WeaponLevel.Red)
            return item;
        if (!Options.IsSpellDrawn || Options.isShowSkillMes)
            Options.RandomTobbleSkillLevel();
        return Options.RougeOptionStrInit(item.type, Options.curSelectSkillLevel);
    }

    /// <summary>Whether this card is the boost that turns that weapon red.</summary>
    public bool IsComboAttribute(Enums.WeaponType weapon) =>
        RougeOptionsMgr.IsAttribute(type)
        && Config._weaponSkillConfig.GetAttributeWeaponList(type).Contains((int)weapon);

    /// <summary>Darkens and locks the card unless its option is allowed; an allowed one glows.</summary>
    public void ShowMask(List<Enums.RougeOptionsType> allowed)
    {
        isReturnClick = !allowed.Contains(type);
        blackGo.Shown = isReturnClick;
        effectGo.Shown = !isReturnClick;
    }

    public void Btn_OnClick()
    {
        if (!isReturnClick)
            dlg?.Choose(type);
    }

    // A list of gains reads best with one to a line. A sentence, which ends in a full stop, stays as it is.
    static string InLines(string words)
    {
        if (words.EndsWith('.') || words.EndsWith('。'))
            return words;
        var gains = words.Split([", ", "，", "、"], StringSplitOptions.RemoveEmptyEntries);
        return string.Join('\n', gains.Select(gain => char.ToUpperInvariant(gain[0]) + gain[1..]));
    }
}
