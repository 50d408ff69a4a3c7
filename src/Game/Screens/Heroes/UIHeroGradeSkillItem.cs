using Engine;

namespace Game;

/// <summary>The bonus of one grade of a hero, lit once he has reached it.</summary>
public sealed class UIHeroGradeSkillItem : Component
{
    public List<Element> starList;
    public Label describeText;
    public Element activeGo,
        inactiveGo,
        groundGo;

    /// <summary>Shows a grade's stars and its bonus, lit if the grade is reached.</summary>
    public void InitDataShow(int stars, int entryId, bool isActive)
    {
        for (var i = 0; i < starList.Count; i++)
            starList[i].Shown = i < stars;
        describeText.Text = Texts.Lookup(Config._entryConfig.GetInfo(entryId)?.desId ?? 0);
        activeGo.Shown = isActive;
        inactiveGo.Shown = !isActive;
        groundGo.Skin = Ui.Current.Skin(isActive ? "flat amber r18 26%" : "flat cream500 r18 14%");
        describeText.Tint = Ui.Current.Palette[isActive ? "ink" : "quiet"];
    }
}
