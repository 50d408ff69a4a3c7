using Engine;
using Tables;

namespace Game;

// One upgrade as a card: to be chosen, or only to be looked at.
public sealed class RougeOptionsItem : Component
{
    const int TextWeapon = 1907003,
        TextBoost = 1907005,
        TextRed = 1907006;
    const float BlinkSeconds = .6f;

    public Label typeText,
        itemName,
        itemDes;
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
        weaponIconList;
    public string attackSprite = "",
        attributeSprite = "",
        redSprite = ""; // the grounds of a weapon, an attribute, a red form

    [NonSerialized]
    RougeOptionsDlg? dlg;

    [NonSerialized]
    Tween m_Sequence;

    [NonSerialized]
    List<Tween> sqList = [];

    public Enums.RougeOptionsType type { get; private set; }
    public bool isReturnClick { get; private set; } // the story lets only some cards be taken

    // "isLight" lets the star blink that it brings.
    public void InitData(RougeOptionsMgr.RougeOptionStr item, RougeOptionsDlg? dlg, bool isLight)
    {
        item = TobbleRougeStr(item);
        type = item.type;
        this.dlg = dlg;
        isReturnClick = false;
        itemName.Text = item.name;
        itemDes.Text = item.des;
        iconImage.Sprite = GetSprite(type, item.level);
        var (isWeapon, isRed) = ((int)type < 100, item.level > 5);
        typeText.TextId =
            isRed ? TextRed
            : isWeapon ? TextWeapon
            : TextBoost;
        StandOn(
            isRed ? redSprite
            : isWeapon ? attackSprite
            : attributeSprite
        );
        exclusiveGo.Shown = item.exclusiveId == 1;
        newGo.Shown = item.level == 1 && type != Enums.RougeOptionsType.RecoveryHp;
        ShowLevel(item.level, isLight);
        ShowCombinations();
        blackGo.Hide();
        effectGo.Hide();
        ((Element)Object).ReceivesRays = dlg != null;
    }

    // Names keep the outline of the colour they stand on.
    void StandOn(string ground)
    {
        loadImage.Skin = Ui.Current.Skin(ground);
        var outline = loadImage.Skin?.TextOn(Ui.Current.Palette)?.Outline;
        typeText.Style = typeText.Style with { Outline = outline };
        itemName.Style = itemName.Style with { Outline = outline };
    }

    void ShowLevel(int level, bool isLight)
    {
        m_Sequence.Kill();
        starGo.Shown = level < 6 && type != Enums.RougeOptionsType.RecoveryHp;
        redStarGo.Shown = level > 5;
        for (var i = 0; i < starList.Count; i++)
        {
            starList[i].Shown = i < level;
            starList[i].Opacity = 1;
        }
        redStarImage.Opacity = 1;
        if (level > 5)
            m_Sequence = Blink(redStarImage);
        else if (isLight && level > 0)
            m_Sequence = Blink(starList[level - 1]);

        static Tween Blink(Picture star) => Tween.Opacity(star, .2f, BlinkSeconds).Real().Yoyo();
    }

    // The weapons that this attribute turns red. Those in the hero's hands beckon.
    void ShowCombinations()
    {
        foreach (var pulse in sqList)
            pulse.Kill();
        sqList.Clear();
        var options = Options;
        var weapons = (int)type is > 100 and < 200
            ? options.RemoveUnLockedAndSomeWeapon(Config._weaponSkillConfig.GetAttributeWeaponList(type))
            : [];
        combGo.Shown = weapons.Count > 0;
        for (var i = 0; i < weaponIconList.Count; i++)
        {
            var icon = weaponIconList[i];
            icon.Shown = i < weapons.Count;
            icon.Zoom = 1;
            if (i >= weapons.Count)
                continue;
            var weapon = (Enums.RougeOptionsType)weapons[i];
            icon.Sprite = GetSprite(weapon, 1);
            if (options.GetSkillNumByType(weapon) > 0)
                sqList.Add(icon.Beckon());
        }
    }

    public string GetSprite(Enums.RougeOptionsType type, int level) => OptionPictures.Of(type, level);

    // The wizard's red weapon comes as one of its spells.
    public RougeOptionsMgr.RougeOptionStr TobbleRougeStr(RougeOptionsMgr.RougeOptionStr item)
    {
        var options = Options;
        if (item.type != Enums.RougeOptionsType.MagicalSpell || item.level <= 5)
            return item;
        if (!options.IsSpellDrawn || options.isShowSkillMes)
            options.RandomTobbleSkillLevel();
        return options.RougeOptionStrInit(item.type, options.curSelectSkillLevel);
    }

    public bool IsComboAttribute(Enums.WeaponType weapon) =>
        (int)type is > 100 and < 1000 && Config._weaponSkillConfig.GetAttributeWeaponList(type).Contains((int)weapon);

    public void ShowMask(List<int> allowed)
    {
        isReturnClick = !allowed.Contains((int)type);
        blackGo.Shown = isReturnClick;
        effectGo.Shown = !isReturnClick;
    }

    public void Btn_OnClick()
    {
        if (!isReturnClick)
            dlg?.Choose(type);
    }
}
