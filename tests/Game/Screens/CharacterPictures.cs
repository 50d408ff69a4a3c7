/*
 * Draws screens about gear, heroes, pets and talents to picture files, for somebody to look at;
 * nothing is asserted about the result. The moments table links a name to the steps that bring its
 * screen up. The test reads the wanted names from the DRAW variable, starts one game with a rich
 * account, and for each name returns to the level page, runs the steps, lets the game play on and
 * saves a snapshot. As the game is shared, changes made by one moment are still there for the
 * next.
 */
using Engine;
using Game;
using Tables;

namespace Tests;

// Gear, heroes, pets and talents of somebody who has come a good way.
[Collection("window")]
public class CharacterPictures
{
    static UIMgr Screens => UIMgr.Instance;

    static readonly Dictionary<string, Action<ScreenGame>> moments = new()
    {
        ["Gear"] = _ => UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Equipment),
        ["Piece"] = game =>
        {
            UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Equipment);
            // First throws when the account owns no piece in this order, so this moment depends on
            // the rich account having gear.
            Screens.ShowDlg(UIDlgId.Equipment, Params.Factory.Create(EquipmentDataMgr.Instance.InOrder(1, EquipmentDataMgr.Instance.GetEquipmentDic().Values).First()));
        },
        ["Card"] = _ => Screens.ShowTip(UITipId.ShowEquipment, Params.Factory.Create(1040204)),
        ["Won"] = _ => Screens.ShowTip(UITipId.GoldEquipmentShow, Params.Factory.Create(new PropItem { itemId = 1010704, number = 1 })),
        ["Merge"] = _ => Screens.ShowDlg(UIDlgId.Compose),
        ["MergeChosen"] = game =>
        {
            Screens.ShowDlg(UIDlgId.Compose);
            // The dialog gets a second to build its cells before they are searched.
            game.Play(1);
            // && binds tighter than ||, so a cell is taken if it is active and has this name, or
            // if its red point is lit.
            var cells = ScreenGame.Screen<ComposeDlg>().Object.GetInChildren<UIEquipmentItem>().Where(cell => cell.IsActive && cell.Object.Name == "UIEquipmentItem" || cell.redPointGo.IsActive).ToList();
            // Take(1) clicks one cell at most and does nothing if there is none, so the picture
            // then simply shows no choice.
            foreach (var cell in cells.Take(1)) cell.Btn_OnSelectClick();
        },
        ["Merged"] = _ => Screens.ShowTip(UITipId.NormalCompose, Params.Factory.Create(1010104)),
        ["MergedAll"] = _ => Screens.ShowTip(UITipId.ComposeOver, Params.Factory.Create(new FastComposeShow(5, [.. EquipmentDataMgr.Instance.GetEquipmentDic().Keys.Take(7)]))),
        ["Talents"] = _ => UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Talent),
        ["Talent"] = game =>
        {
            UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Talent);
            game.Play(1);
            // Picks the last button with a lit red point. If no talent can be bought, Last throws
            // and the run stops here.
            ScreenGame.Screen<UITalentPage>().Object.GetInChildren<UITalentButton>().Last(button => button.redPointGo.IsActive).Btn_OnSeeClick();
        },
        ["Album"] = game => { UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Talent); UIMenuBar.Instance.TalentPageSelect(); },
        ["Heroes"] = game => { UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Equipment); ScreenGame.Screen<UIEquipmentPanel>().Btn_OnHeroPanelClick(); },
        ["Skins"] = game =>
        {
            UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Equipment);
            // The steps build on each other: the hero panel must be opened from the equipment
            // panel before its skin group and a skin can be chosen.
            ScreenGame.Screen<UIEquipmentPanel>().Btn_OnHeroPanelClick();
            ScreenGame.Screen<UIHeroPanel>().SelectGroupPanel(1);
            ScreenGame.Screen<UIHeroPanel>().SelectHeroSkinOwn(40103);
        },
        ["Hero"] = _ => Screens.ShowDlg(UIDlgId.HeroLevelUp, Params.Factory.Create(40101)),
        ["Pets"] = _ => UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Pet),
        ["Pet"] = _ => Screens.ShowDlg(UIDlgId.PetLevelUp, Params.Factory.Create(PetDataMgr.Instance.GetAllPet().Keys.First())),
        ["PetMerge"] = game =>
        {
            Screens.ShowDlg(UIDlgId.PetCompose);
            game.Play(1);
            // A lit red point marks a pet that can be merged; the account must hold at least one,
            // or First throws.
            ScreenGame.Screen<UIPetComposeNode>().Object.GetInChildren<UIPetItem>().First(cell => cell.redPointGo.IsActive).Btn_OnComposeSelectClick();
        },
        ["PetMerged"] = _ => Screens.ShowTip(UITipId.PetComposeSuccess, Params.Factory.Create(PetDataMgr.Instance.GetAllPet().Values.First(pet => pet.petId % 100 > 3).id)),
        ["Dissolve"] = _ => Screens.ShowDlg(UIDlgId.PetDecompose, Params.Factory.Create((Action?)null)),
        ["Refine"] = _ => Screens.ShowDlg(UIDlgId.Refining),
        ["PetChoice"] = _ => Screens.ShowTip(UITipId.PetPackage, Params.Factory.Create(PetDataMgr.Instance.curFightId)),
        ["PetReset"] = _ => Screens.ShowTip(UITipId.PetDecomposeCheck, Params.Factory.Create(new PetDecomposeCheckParam(PetDataMgr.Instance.GetAllPet().Keys.First(), null))),
        ["PetPlace"] = _ => Screens.ShowTip(UITipId.UnlockedPetCell, Params.Factory.Create((Action?)null)),
        ["Tree"] = _ => Screens.ShowDlg(UIDlgId.Tree),
        ["Profile"] = _ => Screens.ShowTip(UITipId.RoleInfo),
        ["Name"] = game => { Screens.ShowTip(UITipId.RoleInfo); ScreenGame.Screen<RoleInfoTip>().Btn_OnChangeNamePanelClick(true); },
        ["Trial"] = _ => Screens.ShowTip(UITipId.TryEquipment, Params.Factory.Create(1010704)),
        ["TrialOffer"] = _ => Screens.ShowTip(UITipId.TryEquipmentBuy, Params.Factory.Create(1010704)),
        ["NewSkills"] = _ => { PlayerDataMgr.Instance.tobeSkillList.AddRange([new() { id = 2, level = 1 }, new() { id = 4, level = 6 }]); Screens.ShowTip(UITipId.NewSkillCollect); },
    };

    // DRAW=char:Gear,char:Pets dotnet test --filter Draws_what_is_asked_for
    [WindowFact]
    public void Draws_what_is_asked_for_of_the_character()
    {
        // Keeps the names that start with "char:" and cuts off those five letters, so "char:Gear"
        // becomes "Gear". Names with another prefix are ignored.
        var asked = (Environment.GetEnvironmentVariable("DRAW") ?? "").Split(',').Where(name => name.StartsWith("char:")).Select(name => name[5..]).ToList();
        // In an ordinary test run DRAW is not set, and the test passes without starting a game.
        if (asked.Count == 0) return;
        var width = int.Parse(Environment.GetEnvironmentVariable("WIDTH") ?? "750");
        var folder = Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "drawn")).FullName;
        using var game = RichAccount.Play();
        // "char:*" stands for the whole table. A name that is not in it makes the lookup below
        // throw, and the pictures after it are not drawn.
        foreach (var name in asked.SelectMany(name => name == "*" ? moments.Keys.ToArray() : [name]))
        {
            UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Level);
            // What the previous moment opened would otherwise cover the next picture.
            Screens.HideAllDlgAndTip();
            moments[name](game);
            // The extra time lets the screen build and settle before it is drawn.
            game.Play(1.5);
            // The height is worked out in whole numbers, multiplying first: 750 * 16 / 9 gives
            // 1333. A second run with the same name writes to the same path.
            Snapshot.Save(Ui.Current, Path.Combine(folder, $"char-{name}.png"), width, width * 16 / 9);
        }
    }
}
