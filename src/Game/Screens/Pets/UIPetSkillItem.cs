using Engine;
using Tables;

namespace Game;

// A place for one of a pet's skills: the skill, an empty place, or one that is still to come.
public sealed class UIPetSkillItem : Component
{
    const int EmptyText = 6400031,
        FirstOpensText = 6400032;
    const int MostFrames = 200;
    const float ToneEvery = .12f;

    public Picture iconImage;
    public Element lockedGo,
        selectGo,
        questionGo,
        refliningEffectGo;
    public Label qualityText;

    [NonSerialized]
    public int m_SkillId,
        arrayId;

    [NonSerialized]
    public Action<UIMgr.DescribeClassHigh>? OnShowDesHintAction;

    [NonSerialized]
    public float effectWaitTime = 1;

    [NonSerialized]
    bool isBefore,
        isSelectType;

    [NonSerialized]
    RefiningDlg? refDlg;

    [NonSerialized]
    Routine m_IconCoro;

    static PetSkillConfig Config => ConfigAssetsMgr.Instance._petSkillConfig;

    public void InitData(int skillId)
    {
        m_SkillId = skillId;
        lockedGo.Shown = skillId <= 0;
        iconImage.Shown = skillId > 0;
        qualityText.Text = "";
        if (skillId > 0)
            ShowSkill(skillId);
    }

    public void InitData(int skillId, bool isShowQues)
    {
        InitData(skillId);
        questionGo.Shown = isShowQues;
        if (isShowQues)
            lockedGo.Hide();
    }

    void ShowSkill(int skillId)
    {
        if (Config.GetInfo(skillId) is not { } row)
            return;
        iconImage.Sprite = row.iconName;
        ShowQualityText(row);
    }

    void ShowQualityText(PetSkillInfo row)
    {
        qualityText.TextId = row.qualityNameId;
        qualityText.Tint = SpriteResoursControl.Instance.GetEquipmentColor((Enums.EquipmentQuality)(row.skillQua + 1));
    }

    // The places of a pet, from its list of skills.
    public static void ShowAll(List<UIPetSkillItem> places, List<int> skills, Action<UIMgr.DescribeClassHigh> hint)
    {
        for (var i = 0; i < places.Count; i++)
        {
            places[i].arrayId = i;
            places[i].OnShowDesHintAction = hint;
            places[i].InitData(skills.ElementAtOrDefault(i));
        }
    }

    void Tell(int nameId, string describe) => OnShowDesHintAction.Raise(new(iconImage, Texts.Lookup(nameId), describe));

    public void Btn_OnShowClick()
    {
        if (m_SkillId <= 0)
            Tell(EmptyText, Texts.Lookup(FirstOpensText + arrayId));
        else if (Config.GetInfo(m_SkillId) is { } row)
            Tell(row.nameId, Texts.Format(row.mesId, row.addValue));
    }

    // In the refining dialog: a press on the left keeps a skill, on the right it explains what is known.
    public void ComposeInitData(RefiningDlg _dlg, int skillId, int indexId, bool isLeft)
    {
        InitData(skillId);
        arrayId = indexId;
        refDlg = _dlg;
        isBefore = isLeft;
        isSelectType = true;
        questionGo.Shown = skillId != 0 && !isLeft;
        iconImage.Alpha = questionGo.Shown ? .25f : 1;
        if (!isLeft)
            qualityText.Text = "";
        refliningEffectGo.Hide();
        selectGo.Hide();
    }

    public void HandleSelectSelf(bool isState)
    {
        if (m_SkillId <= 0 || Config.GetInfo(m_SkillId) is not { } row)
            return;
        if (isBefore)
        {
            selectGo.Shown = isState;
            return;
        }
        questionGo.Shown = !isState;
        iconImage.Alpha = isState ? 1 : .25f;
        if (isState)
            ShowQualityText(row);
        else
            qualityText.Text = "";
    }

    public void RefreshInitData(int skillId)
    {
        isSelectType = false;
        InitData(skillId);
        iconImage.Alpha = 1;
        questionGo.Hide();
        selectGo.Hide();
    }

    public void Btn_OnSelectLockedClick()
    {
        if (isSelectType && isBefore && m_SkillId > 0)
            refDlg!.SelectLocked(arrayId);
        else if (m_SkillId > 0 && !questionGo.Shown)
            Btn_OnShowClick();
    }

    // Runs through random skills for so long, then stays on its own.
    public void IconAnimation(float time)
    {
        if (m_SkillId <= 0)
            return;
        m_IconCoro.Stop();
        m_IconCoro = Start(Spin(time));
    }

    IEnumerator<Wait> Spin(float time)
    {
        refliningEffectGo.Show();
        yield return Wait.NextFrame;
        var tone = .1f;
        for (var frames = MostFrames; time > 0 && frames > 0; frames--)
        {
            time -= Clock.RealDelta;
            yield return Wait.NextFrame;
            ShowSkill(Config.RandomSkill());
            tone += Clock.RealDelta;
            if (tone <= ToneEvery)
                continue;
            tone = 0;
            Sounds.PlaySoundTone(0, .6f, 1);
        }
        yield return Wait.Real(Clock.RealDelta);
        ShowSkill(m_SkillId);
        yield return Wait.Real(effectWaitTime);
        refliningEffectGo.Hide();
    }
}
