using Engine;
using Tables;

namespace Game;

/// <summary>
/// The golden egg. Opened timed boxes fill it; when it is full it hatches a rare pet, once in each period.
/// </summary>
public sealed class GoldEggDlg : ScreenCycle
{
    public Label timeText,
        nameText,
        fillText;
    public Picture fillImage,
        iconImage;
    public Element openEggImage,
        hatchBtnGo,
        openImageGo,
        usedGetGo,
        petGo,
        ruleTipGo,
        openEggPanel;
    public UIAwardItem itemGo;

    [NonSerialized]
    readonly List<UIAwardItem> itemList = [];

    [field: NonSerialized]
    Claim claim => field ??= new(this);

    static BoxStageDataMgr.GoldEggRecord record => Boxes.GetGoldEggRecord();
    static int PetEggMax => Settings.PetEggMax;

    protected override void Enabled()
    {
        Hear(Host.OnNewDate, Refresh);
        InitData();
    }

    void InitData()
    {
        petGo.Hide();
        ruleTipGo.Hide();
        openEggPanel.Hide();
        if (itemList.Count == 0)
            itemList.Fill(
                itemGo,
                Config._petConfig.GetInfoList(Enums.PetQuality.Orange, 0),
                (cell, petId) => cell.InitDataShow(petId)
            );
        Refresh();
    }

    void Refresh()
    {
        var isOpened = record.openNum > 0;
        openImageGo.Shown = isOpened;
        usedGetGo.Shown = openImageGo.Shown;
        openEggImage.Shown = !isOpened;
        hatchBtnGo.Shown = openEggImage.Shown;
        var left = TimeSpan.FromSeconds(record.SecondsLeft);
        timeText.Text = Texts.Format(Words.DaysAndHours, left.Days, left.Hours);
        var energy = isOpened ? PetEggMax : record.curGoldEggScore;
        fillImage.Fill = (float)energy / PetEggMax;
        fillText.Text = $"{energy}/{PetEggMax}";
        openEggImage.Grey = energy < PetEggMax;
        hatchBtnGo.Grey = openEggImage.Grey;
    }

    public void Btn_OnOpenEggClick()
    {
        if (record.openNum > 0 || record.curGoldEggScore < PetEggMax || !ShopSteps.HasPetCells(1))
            return;
        claim.Send(
            Send.OpenGoldEgg,
            reply =>
            {
                var pet = Boxes.TakeGoldEgg(reply);
                nameText.TextId = ShopSteps.NameOf(pet.itemId);
                iconImage.Sprite = Config._itemConfig.IconOf(pet.itemId);
                Refresh();
                openEggPanel.Show();
            }
        );
    }

    public void Btn_OnShowPetListClick() => petGo.Show();

    public void Btn_OnClosePetListClick() => petGo.Hide();

    public void Btn_OnShowRuleTipClick() => ruleTipGo.Show();

    public void Btn_OnHideRuleTipClick() => ruleTipGo.Hide();

    public void Btn_OnHideEggPanelClick() => openEggPanel.Hide();
}
