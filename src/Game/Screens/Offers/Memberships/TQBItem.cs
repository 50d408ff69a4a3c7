using Engine;
using Tables;

namespace Game;

// A privilege, marked when the level below has less of it or none.
public sealed class TQBItem : Component
{
    const int FirstText = 1251001;

    public Label des;
    public Element mNew,
        fk;

    public bool IsNew { get; private set; }
    public bool IsBetter { get; private set; }

    public void Init(ItemStrList privilege, List<ItemStrList>? below)
    {
        var before = below?.Find(other => other.id == privilege.id);
        IsNew = below != null && before == null;
        IsBetter = before != null && before.num < privilege.num;
        mNew.Shown = IsNew;
        fk.Shown = IsNew || below == null;
        var amount = privilege.id switch
        {
            <= 5 or 9 => $"+{privilege.num}%",
            6 or 8 or 10 or 11 or 13 or 14 => $"+{privilege.num}",
            7 => $"x{privilege.num}",
            _ => "",
        };
        if (IsBetter)
            amount = $" <color=#88FF00>{amount}</color> ";
        des.Text = $"{Texts.Lookup(FirstText + privilege.id - 1)}  {amount}";
    }
}
