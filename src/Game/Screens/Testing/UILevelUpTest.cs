using Engine;

namespace Game;

/// <summary>An empty row for trying level-ups. It does nothing.</summary>
public sealed class UILevelUpTest : Component
{
    public Label? numberText,
        payText;
    public int typeId = 1;
}
