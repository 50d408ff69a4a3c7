using Engine;
using Tables;

namespace Game;

/// <summary>
/// Celebrates one merged piece or pet: its name and quality, and its old figures against the new ones.
/// </summary>
public abstract class MergedTip : ScreenCycle
{
    const string m_composeAudioClip = "merge";

    public Picture stageRays,
        stageGlow;

    /// <summary>
    /// The result's name and quality, its figures before and after, and the bonus that it has gained.
    /// </summary>
    public Label nameText,
        nameTitleText,
        levelText_Before,
        levelText_Now,
        attributeText,
        attributeText_Before,
        attributeText_Now,
        entryText;

    protected override void Enabled() => Sounds.PlayerSoundEffect(m_composeAudioClip, 1);

    /// <summary>
    /// Names the result in the colour of its quality. <paramref name="plus"/> is its step within that quality.
    /// </summary>
    protected void ShowName(int nameId, Enums.EquipmentQuality quality, int plus)
    {
        nameText.TextId = nameId;
        nameText.Tint = SpriteResoursControl.Instance.GetEquipmentColor(quality);
        nameTitleText.Text = Bag.GetEquipmentTitleName((int)quality, plus);
        nameTitleText.Tint = nameText.Tint;
        stageRays.Skin = Ui.Current.Skin($"rays quality{(int)quality} 75%");
        stageGlow.Skin = Ui.Current.Skin($"glow quality{(int)quality} 60%");
    }

    /// <summary>Shows the highest level before and after the merge.</summary>
    protected void ShowLevelLimit(int before, int now)
    {
        levelText_Before.Text = before.ToString();
        levelText_Now.Text = now.ToString();
    }

    /// <summary>Shows a value before and after the merge, under the name of that text id.</summary>
    protected void ShowValue(int nameId, int before, int now)
    {
        attributeText.TextId = nameId;
        attributeText_Before.Text = before.ToString();
        attributeText_Now.Text = now.ToString();
    }
}
