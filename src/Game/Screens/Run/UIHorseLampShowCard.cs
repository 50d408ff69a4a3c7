using System.Numerics;
using Engine;

namespace Game;

// A won upgrade with its words. It slides in from the left.
public sealed class UIHorseLampShowCard : Component
{
    const float Away = 800;

    public Picture iconImage;
    public Label nameText,
        mesText;
    public Element loadImage,
        starGo,
        redStarGo;
    public List<Picture> starList;
    public string attributeLoadSprite = "",
        skillLoadSprite = "",
        redSkillLoadSprite = "";

    public void InitData(string sprite, RougeOptionsMgr.RougeOptionStr held, int index, float moveTime)
    {
        iconImage.Sprite = sprite;
        nameText.Text = held.name;
        mesText.Text = held.des;
        for (var i = 0; i < starList.Count; i++)
            starList[i].Shown = i < held.level;
        var isHeal = held.type == Tables.Enums.RougeOptionsType.RecoveryHp;
        starGo.Shown = held.level < 6 && !isHeal;
        redStarGo.Shown = held.level >= 6;
        loadImage.Skin = Ui.Current.Skin(
            (int)held.type > 100 ? attributeLoadSprite
            : held.level > 5 ? redSkillLoadSprite
            : skillLoadSprite
        );

        var card = (Element)Object;
        card.Nudge = new Vector2(-Away, 0);
        After(index * moveTime, () => Sounds.PlayerSoundEffect("card", 1), TimeKind.Real);
        Tween.Number(-Away, 0, moveTime, x => card.Nudge = new Vector2(x, 0)).On(card).Delay(index * moveTime).Real();
    }
}
