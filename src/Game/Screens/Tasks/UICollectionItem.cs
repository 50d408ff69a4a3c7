using Engine;
using Tables;
using static Tables.Enums;

namespace Game;

/// <summary>A set of items to own, with its reward.</summary>
public sealed class UICollectionItem : Component
{
    const int OfItems = 1; // the other sets are of slots of gear

    public Label numText;
    public Element getBtnGo,
        purchasedGo,
        notReachedGo,
        selectGo;
    public UISpriteShowItem targetGo;

    [NonSerialized]
    int m_Index;

    [NonSerialized]
    readonly List<UISpriteShowItem> awardList = [];

    /// <summary>Shows the set of that row.</summary>
    public void InitData(int index)
    {
        m_Index = index;
        var info = Config._collectionConfig.GetInfo(index)!;
        Refresh();
        numText.Text = $"x{Common.ConvertIntToString(info.rewardNum)}";
        awardList.Fill(targetGo, info.targetList, (cell, target) => ShowTarget(cell, info, target));
    }

    static void ShowTarget(UISpriteShowItem cell, CollectionInfo info, int target)
    {
        if (info.type == OfItems)
        {
            var item = Config._itemConfig.GetInfo(target)!;
            cell.InitData(item.iconName, item.loadSpName, item.frameName);
            return;
        }
        var pictures = SpriteResoursControl.Instance;
        var plate = pictures.GetEquipmentBodySprite_Load((EquipmentQuality)info.quality);
        cell.InitData(pictures.GetEquipmentBodySprite((EquipmentType)target), plate, "");
    }

    /// <summary>Does nothing: the server has no command that claims a set.</summary>
    public void Btn_OnGetRewardClick() { }

    /// <summary>Books the reply to a claim of this set.</summary>
    public void Callback_GetReward(Json reply)
    {
        Items.GainOf(reply, "CollectionAward");
        Overlay.CreateCurrencyEffect(Item.Diamonds, numText);
        Account.RewardCollectionRecord(m_Index);
        Refresh();
    }

    /// <summary>Shows whether the set is incomplete, ready or claimed.</summary>
    public void Refresh()
    {
        var state = Account.GetCollectionRecord(m_Index).statue;
        purchasedGo.Shown = state == PlayerDataMgr.BoxTaken;
        getBtnGo.Shown = state == PlayerDataMgr.BoxReady;
        selectGo.Shown = getBtnGo.Shown;
        notReachedGo.Shown = state == PlayerDataMgr.BoxOutOfReach;
    }
}
