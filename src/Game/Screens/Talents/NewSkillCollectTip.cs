/*
 * Lists the newly found weapons and boosts and lets them pop up one after another. CreateItem
 * fills the cells at zoom 0 and starts Reveal, which brings them to full size; closing empties the
 * list of news and tells the album's rows to refresh.
 */
using Engine;
using Tables;

namespace Game;

/// <summary>Presents the weapons that the last runs have added to the album.</summary>
public sealed class NewSkillCollectTip : ScreenCycle
{
    public UISkillCollectNewItem itemGo;

    [NonSerialized]
    List<UISkillCollectNewItem> itemList = [];

    protected override void Enabled()
    {
        StayOpen(.3f);
        CreateItem();
    }

    void CreateItem()
    {
        itemList.Fill(
            itemGo,
            Account.GetAllNewSkillList(),
            (cell, skill) =>
            {
                cell.InitData(skill.id, skill.level);
                ((Element)cell.Object).Zoom = 0;
            }
        );
        Start(Reveal());
    }

    IEnumerator<Wait> Reveal()
    {
        yield return Wait.NextFrame;
        foreach (var cell in itemList.Where(cell => cell.Object.Shown))
        {
            yield return Wait.Real(.12f);
            // Each pop takes .35 seconds but is not waited for, so the next cell starts while this
            // one still moves.
            Motions.Steps((Element)cell.Object, (1.5f, .15f), (.9f, .1f), (1, .1f));
            Sounds.PlaySoundByType(SoundType.PropItemShow);
        }
    }

    public override void Btn_OnCloseClick()
    {
        if (isWaiting)
            return;
        Object.Hide();
        if (!Guides.IsOverGuideStep(Enums.GuideStepEnum.Other_SkillRewardGet))
            Finger.Point(Enums.GuideStepEnum.Other_SkillRewardGet);
        // The list is emptied before the event is raised, so listeners no longer find these
        // entries as new.
        Account.ClearNewSkillLockedList();
        Account.OnCloseNewSkillCollectTipAction.Raise();
    }
}
