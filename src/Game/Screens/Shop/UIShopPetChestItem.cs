using static Tables.Enums;

namespace Game;

/// <summary>The shop's card of the pet chest.</summary>
public sealed class UIShopPetChestItem : ShopChestPair
{
    protected override GuideStepEnum Guide => GuideStepEnum.OpenPetBox_Button;
}
