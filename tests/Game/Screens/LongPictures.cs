using Engine;
using Game;
using Protocol;
using Server;
using Tables;
using static Game.Shown;

namespace Tests;

// The longest that can stand on a screen: every row of the tables, every letter, and what somebody has after a year.
[Collection("window")]
public class LongPictures
{
    static ConfigAssetsMgr Tables => ConfigAssetsMgr.Instance;

    static void Tip(UITipId id, object value) =>
        Screens.ShowTip(id, value is int number ? Params.Factory.Create(number) : Params.Factory.Create(value));

    static List<PropItem> Items(int count) =>
        [
            .. new[] { 1, 2, 3, 4, 5, 7, 8, 101, 102, 103, 104, 105, 106, 301, 302, 610, 611, 702, 20102, 1010704 }
                .Take(count)
                .Select(id => new PropItem { itemId = id, number = 999_900 }),
        ];

    static void Letter(int kind, int gifts)
    {
        var text = ServerLists.Shipped.Mails[kind];
        string[] languages = ["us", "zh-CN", "us", "zh-TW", "ko", "vi", "ja"];
        var language = languages[LanguageMgr.Instance.languageId];
        var mails = MailDataMgr.Instance.GetMailInfoList();
        mails.Clear();
        List<IdNum> items = [.. Items(gifts).Select(item => new IdNum(item.itemId, 125_000))];
        mails.Add(new(30, kind, 100, text.Title[language], items, text.Content[language], mailsType: 1));
        Tip(UITipId.Mail, 100);
    }

    static IEnumerable<Action> Each<T>(IEnumerable<T> all, Action<T> open) =>
        all.Select(one => (Action)(() => open(one)));

    static void PetSkill(PetSkillInfo skill)
    {
        var pet = PetDataMgr.Instance.GetAllPet().Values.First();
        pet.skillList = [skill.index];
        Screens.ShowDlg(UIDlgId.PetLevelUp, Params.Factory.Create(pet.id));
        World.Current.Advance(.5);
        ScreenGame
            .Screen<PetLevelUpDlg>()
            .Object.GetInChildren<UIPetSkillItem>()
            .First(item => item.IsActive)
            .Btn_OnShowClick();
    }

    static void Guide(Enums.GuideStep step)
    {
        NoviceGuideDataMgr.Instance.GuideEnqueue(step);
        Screens.ShowTip(UITipId.NoviceGuide);
    }

    static void Cards(RougeOptionsMgr.RougeOptionStr card) =>
        Tip(UITipId.RougeGradeUp, new List<RougeOptionsMgr.RougeOptionStr> { card, card });

    static IEnumerable<RougeOptionsMgr.RougeOptionStr> AllCards() =>
        from type in Enum.GetValues<Enums.RougeOptionsType>()
        where RougeOptionsMgr.IsWeapon(type) || RougeOptionsMgr.IsAttribute(type)
        from level in Enumerable.Range(1, RougeOptionsMgr.IsWeapon(type) ? 6 : 5)
        select RougeOptionsMgr.Instance.RougeOptionStrInit(type, level);

    static IEnumerable<int> BestOfEachDesign() =>
        Tables
            ._equipmentConfig.Rows.GroupBy(row => (row.type, row.bodyIndex))
            .Select(design => design.MaxBy(row => row.qualityIndex * 10 + row.qualityLevel)!.equipmentId);

    static IEnumerable<int> Stages => Enumerable.Range(1, 24);

    // Each shows several screens of one kind.
    static readonly Dictionary<string, Func<IEnumerable<Action>>> moments = new()
    {
        ["Letters"] = () => Each(ServerLists.Shipped.Mails.Keys, kind => Letter(kind, kind * 5)),
        ["Rewards"] = () => Each([5, 9, 12, 20], count => Tip(UITipId.Award, Items(count))),
        ["Level"] = () => [() => Tip(UITipId.LevelUp, Items(4))],
        ["Pages"] = () => Each(Enum.GetValues<UIMenuBar.MenuType>(), UIMenuBar.Instance.OnChangePanel),
        ["Gear"] = () => Each(BestOfEachDesign(), id => Tip(UITipId.ShowEquipment, id)),
        ["Heroes"] = () =>
            Each(
                Tables._HeroSkinConfig.Rows,
                skin => Screens.ShowDlg(UIDlgId.HeroLevelUp, Params.Factory.Create(skin.skinId))
            ),
        ["Chapters"] = () => Each(Stages, stage => Tip(UITipId.UnlockedChapter, stage)),
        ["Debuffs"] = () => Each(Stages, stage => Tip(UITipId.ChallengeDebuff, stage)),
        ["Offers"] = () => Each([2, 3, 4, 5, 6, 100], offer => Tip(UITipId.Popup, offer)),
        ["Guides"] = () =>
            Each(Enum.GetValues<Enums.GuideStep>().Where(step => step > Enums.GuideStep.FirstEnterGame), Guide),
        ["PetSkills"] = () =>
            Each(Tables._petSkillConfig.Rows.GroupBy(row => row.skillTypeId).Select(type => type.Last()), PetSkill),
        ["Stories"] = () => Each(Tables._storyConfig.Rows, line => Tip(UITipId.Story, new List<StoryInfo> { line })),
        ["Cards"] = () => Each(AllCards(), Cards),
    };

    [WindowFact]
    public void Draws_what_is_asked_for_of_the_longest()
    {
        if (Drawn.Asked(moments.Keys, "long:") is not { Length: > 0 } asked)
            return;
        using var game = RichAccount.AtHome();
        Drawn.Speak();
        CurrencyMgr.Instance.LoadingData(999_900_000, 999_900_000, 9999, 9999, 999_900, 9999, 9999);
        PlayerDataMgr.Instance.WriteRoleName("风中奔跑的小红帽勇者大人", World.Current.Clock.Now);
        foreach (var name in asked)
        {
            if (name is "Stories" or "Cards")
                game.Fight();
            foreach (var (i, open) in moments[name]().Index())
            {
                Screens.HideAllDlgAndTip();
                open();
                game.Play(name == "Stories" ? 6 : 2);
                Drawn.Save($"long-{name}{i + 1}");
            }
        }
    }
}
