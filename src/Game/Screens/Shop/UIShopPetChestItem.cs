using Engine;
using Tables;
using static Tables.Enums;

namespace Game;

public sealed class UIShopPetChestItem : ShopChestPair
{
    protected override GuideStepEnum Guide => GuideStepEnum.OpenPetBox_Button;
}
