using Engine;
using Tables;

namespace Game;

/// <summary>The line of one special attribute of a pet. No screen places it; a host decides its states.</summary>
public sealed class UIPetSpecialAttItem : Component
{
    const int LockedText = 6403011,
        EmptyText = 6403015;

    // The states of a line. From Filled on it holds an attribute.
    const int Locked = 0,
        Filled = 2;

    // The states of its selection.
    const int Free = 0,
        Selected = 1,
        LockedOut = 2;

    static readonly Tint grey = new(166, 166, 166);

    public Label mesText,
        activationText;
    public Picture pointImage;
    public Element lockedGo,
        selectGo,
        lockoutGo,
        warning,
        selectLoadBtnGo,
        activationBtnGo;

    [NonSerialized]
    int m_AttributeId,
        m_State,
        m_PetRecordId,
        m_SelectState,
        activationPrice;

    // What the host said about the line's place; only the host reads it.
    public bool isShowGrey { get; private set; }
    public bool m_IsLeft { get; private set; }
    public int m_Index { get; private set; }
    public UIPetComposeNode? composeNode { get; private set; }

    PetSpecialAttInfo? Attribute => m_State >= Filled ? Config._petSpecialAttConfig.GetInfo(m_AttributeId) : null;

    public int GetCurStateId() => m_SelectState;

    public int GetAttId() => m_AttributeId;

    /// <summary>Shows a line. <paramref name="state"/>: 0 locked, 1 empty, 2 and 3 with the attribute.</summary>
    public void InitData(int attId, int state, int petRId, bool showArgs)
    {
        m_AttributeId = attId;
        m_State = state;
        m_PetRecordId = petRId;
        isShowGrey = showArgs;
        RefreshShow();
    }

    public void RefreshShow()
    {
        lockedGo.Shown = m_State == Locked;
        pointImage.Shown = m_State != Locked;
        pointImage.Grey = Attribute == null;
        if (Attribute is { } row)
        {
            mesText.Text = Texts.Format(row.mesId, ShownValue(row));
            mesText.Tint = SpriteResoursControl.Instance.GetEquipmentColor((Enums.EquipmentQuality)row.qua);
        }
        else
        {
            mesText.TextId = m_State == Locked ? LockedText : EmptyText;
            mesText.Tint = grey;
        }
        pointImage.Tint = mesText.Tint;
    }

    // Speed and critical damage are shown as they are, all others in whole percent.
    static float ShownValue(PetSpecialAttInfo row) =>
        row.type is Enums.PetAddAttributeType.Speed or Enums.PetAddAttributeType.CriticalDamage
            ? row.value
            : MathF.Round(row.value * 100);

    /// <summary>Shows a line on the merge page, with the button that would select or open it.</summary>
    public void ComposeInitData(UIPetComposeNode node, int attId, int state, bool isLeft, int petRId, int indexId)
    {
        composeNode = node;
        InitData(attId, state, petRId, showArgs: false);
        warning.Hide();
        selectLoadBtnGo.Shown = state >= Filled;
        activationBtnGo.Shown = state == Locked;
        m_SelectState = Free;
        m_IsLeft = isLeft;
        m_Index = indexId;
        activationPrice = Settings.openSAttPosition.number;
        activationText.Text = Common.ConvertIntToString(activationPrice);
        RefreshSelect();
    }

    public void RefreshSelect()
    {
        selectGo.Shown = m_SelectState == Selected;
        lockoutGo.Shown = m_SelectState == LockedOut;
    }

    /// <summary>Locks this line out while another line with the same kind of attribute is selected.</summary>
    public void HandleSelectSelf(int attId, int otherStateId)
    {
        if (Attribute is not { } own || own.type != Config._petSpecialAttConfig.GetInfo(attId)?.type)
            return;
        m_SelectState = otherStateId switch
        {
            Free => Free,
            Selected => LockedOut,
            _ => m_SelectState,
        };
        RefreshSelect();
    }

    // The server has no command that opens a line, so the button can only say that diamonds are missing.
    public void Btn_OnActivationClick()
    {
        if (m_PetRecordId != 0 && m_State == Locked)
            Wallet.HasDiamonds(activationPrice);
    }

    public void Btn_OnSelectClick() { }
}
