using System.Numerics;
using Engine;
using Tables;

namespace Game;

/// <summary>One item with its number, wherever rewards are shown.</summary>
public sealed class UIAwardItem : Component
{
    const int StageCell = 116,
        StageColumns = 5;

    public Picture loadImage,
        frameImage,
        iconImage,
        bodyImage;
    public Element bodyGo,
        passGo,
        effect;

    /// <summary>The item's number. A screen may hide it.</summary>
    public Label numberText;

    /// <summary>A press on a piece of gear tells about it. Any other press goes to what lies under the cell.</summary>
    public bool showsDetails = true;

    /// <summary>The item that is shown.</summary>
    [NonSerialized]
    public PropItem m_Item = new();

    /// <summary>Shows an item with its number.</summary>
    public void InitData(PropItem item)
    {
        InitDataShow(item.itemId);
        m_Item = item;
        numberText.Text = $"x{Common.ConvertIntToString(item.number)}";
    }

    /// <summary>Shows an item's pictures and leaves the number as it is.</summary>
    public void InitDataShow(int itemId)
    {
        m_Item = new() { itemId = itemId, number = m_Item.number };
        ((Element)Object).ReceivesRays = showsDetails && ItemConfig.IsEquipment(itemId);
        if (Config._itemConfig.GetInfo(itemId) is not { } info)
            return;
        loadImage.Sprite = info.loadSpName;
        frameImage.Sprite = info.frameName;
        iconImage.Sprite = info.iconName;
        EquipmentBodyInit();
    }

    /// <summary>
    /// Shows a run's reward. The text, unless it is "", replaces the number; a stage's own award gets a tag.
    /// </summary>
    public void ResultInitData(PropItem item, bool isPassAward, string numberStr)
    {
        InitData(item);
        if (numberStr != "")
            numberText.Text = numberStr;
        passGo.Shown = isPassAward;
    }

    /// <summary>
    /// Sizes new cells for a reward stage: the fewer they are, the larger. Returns how many times their usual size.
    /// </summary>
    public static float PutOnStage(Grid grid, List<UIAwardItem> cells)
    {
        var times = cells.Count switch
        {
            1 => 2,
            2 or 3 => 1.6f,
            _ => 1,
        };
        grid.Cell = new(StageCell * times);
        grid.Columns = Math.Clamp(cells.Count, 1, StageColumns);
        foreach (var cell in cells)
            cell.Magnify(times);
        return times;
    }

    void Magnify(float times)
    {
        foreach (var part in (ReadOnlySpan<Element>)[iconImage, numberText])
        {
            var air = part.Margin;
            part.Margin = new(air.Left * times, air.Top * times, air.Right * times, air.Bottom * times);
        }
        numberText.FontSize *= times;
        numberText.Height *= times;
        numberText.AnchoredPosition *= times;
    }

    /// <summary>Shows or hides the glow of a special item.</summary>
    public void SetEffect(bool isShow) => effect.Shown = isShow;

    /// <summary>Shows the sign of its slot on a piece of equipment.</summary>
    public void EquipmentBodyInit()
    {
        var piece = ItemConfig.IsEquipment(m_Item.itemId) ? Config._equipmentConfig.GetInfo(m_Item.itemId) : null;
        bodyGo.Shown = piece != null;
        if (piece == null)
            return;
        bodyImage.Sprite = SpriteResoursControl.Instance.GetEquipmentBodySprite(piece.type);
        bodyGo.Skin = SpriteResoursControl.Instance.GetEquipmentBodySprite_Parent(piece.quality);
    }

    /// <summary>Replaces the item's picture and gives it that size.</summary>
    public void SetIconDelta(string icon, Vector2 sizeDelta)
    {
        iconImage.Sprite = icon;
        SetIconDelta(sizeDelta);
    }

    public void SetIconDelta(Vector2 sizeDelta)
    {
        iconImage.Margin = default;
        iconImage.Size = sizeDelta;
    }

    /// <summary>Gives a hero or a frame this size, as their pictures fill less of a cell. Other items stay.</summary>
    public void Enlarge(float size)
    {
        if (m_Item.itemId is >= Item.FirstHero and <= Item.LastHero or >= Item.FirstFrame and <= Item.LastFrame)
            SetIconDelta(new Vector2(size));
    }

    /// <summary>
    /// Darkens a reward that is not reached yet. It keeps its hues, so that it can still be told apart.
    /// </summary>
    public void SetDimmed(bool isDimmed)
    {
        var tint = isDimmed ? new Tint(128, 128, 128) : Tint.White;
        foreach (var image in imageList)
            image.Tint = tint;
        foreach (var text in textList)
            text.Tint = tint;
    }

    Picture[] imageList => [loadImage, iconImage, frameImage];
    Label[] textList => [numberText];

    /// <summary>Draws the cell's three pictures grey, for what is not to be had, or in colour again.</summary>
    public void SetItemMaterial(bool isGrey)
    {
        foreach (var image in imageList)
            image.Grey = isGrey;
    }

    public void ShowEquipment()
    {
        if (ItemConfig.IsEquipment(m_Item.itemId))
            Screens.ShowTip(UITipId.ShowEquipment, Params.Factory.Create(m_Item.itemId));
    }

    /// <summary>Makes a copy of a hidden cell for each item, in place of the cells that were there.</summary>
    public static List<UIAwardItem> Fill(UIAwardItem itemGo, Element groupTrans, IEnumerable<PropItem> items)
    {
        foreach (var old in groupTrans.Children.ToArray())
            if (old != itemGo.Object)
                old.Destroy();
        itemGo.Object.Hide();
        var made = new List<UIAwardItem>();
        foreach (var item in items)
        {
            var cell = itemGo.Object.Clone(groupTrans).Get<UIAwardItem>()!;
            cell.InitData(item);
            cell.Object.Show();
            made.Add(cell);
        }
        return made;
    }

    /// <summary>Shows rewards in cells that are there already, and hides the cells left over.</summary>
    public static void Fill(List<UIAwardItem> cells, List<AwardClassInfo> awards, float portrait = 0)
    {
        for (var i = 0; i < cells.Count; i++)
        {
            cells[i].Object.Shown = i < awards.Count;
            if (i >= awards.Count)
                continue;
            cells[i].InitData(awards[i].Prop());
            if (portrait > 0)
                cells[i].Enlarge(portrait);
        }
    }
}
