using Tables;

namespace Game;

/// <summary>The dialog around the card of a pet. Takes its unique id.</summary>
public sealed class PetLevelUpDlg : ScreenCycle
{
    public UIPetShowInfo m_PetInfo;

    [NonSerialized]
    int m_Id;

    protected override void OnSetParams(Params param)
    {
        m_Id = param.GetInt();
        m_PetInfo.InitPetData(m_Id, this);
    }

    public override void Btn_OnCloseClick()
    {
        Object.Hide();
        Pets.OnPetOperateAction.Raise(m_Id);
        Finger.Done(Enums.GuideStepEnum.PetInfo_FightUp);
    }
}
