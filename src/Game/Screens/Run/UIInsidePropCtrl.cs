using Engine;
using Tables;

namespace Game;

// Three helps of a run, each once and for a video.
public sealed class UIInsidePropCtrl : Component
{
    const int FromStage = 2;

    public Element freeParentGo; // while one of them is left
    public List<InsidePropItem> propList;

    protected override void Enabled() => InitData();

    public void InitData()
    {
        var isOpen = Account.CurChapterId >= FromStage;
        foreach (var prop in propList)
            prop.btn_go.Shown = isOpen;
        freeParentGo.Shown = isOpen;
        if (!isOpen)
            return;
        for (var i = 0; i < propList.Count; i++)
        {
            Analytics.DoStatistics_ADShow($"InsideProp_{i + 1}", $"InsideProp_{i + 1}");
            propList[i].ShowIcon();
        }
        RefreshAD();
    }

    public void RefreshAD() => freeParentGo.Shown = Run.GetInsidePropList.Contains(false);

    public void Btn_OnItemClick(int id) =>
        Host.ShowAd(
            AdLocation.InsideProp_1 + id,
            () =>
            {
                Use(propList[id].type);
                Run.UseInsidePropBuyId(id);
                propList[id].btn_go.Hide();
                RefreshAD();
            }
        );

    static void Use(Enums.PropType type)
    {
        var hero = Hero;
        switch (type)
        {
            case Enums.PropType.Magent:
                EnemyDropSpawner.Instance.CollectAllExp();
                hero.CreateMagentEffect();
                break;
            case Enums.PropType.Bomb:
                Director.OnBombClear(10000);
                EnemyBulletSpawner.Instance.Clear();
                BattleScreens.CreateFlashBoom();
                break;
            case Enums.PropType.Chicken:
                hero.EatChicken(30);
                break;
            case Enums.PropType.Gold:
                Run.AddGameGold(10);
                break;
            case Enums.PropType.Sprint:
                hero.PropAddSpeed();
                break;
            case Enums.PropType.IceBlock:
                hero.IceBlock();
                break;
            case Enums.PropType.Flames:
                hero.Flames();
                break;
            case Enums.PropType.Meteorite:
                hero.Meteorite();
                break;
        }
    }
}
