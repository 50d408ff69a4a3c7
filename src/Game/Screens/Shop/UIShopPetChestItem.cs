using static Tables.Enums;

namespace Game;

/// <summary>The pet chest.</summary>
public sealed class UIShopPetChestItem : ShopChestPair
{
    protected override GuideStepEnum Guide => GuideStepEnum.OpenPetBox_Button;
}
