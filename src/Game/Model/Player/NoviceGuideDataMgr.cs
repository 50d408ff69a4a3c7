using System.Globalization;
using Engine;
using Protocol;
using Tables;

namespace Game;

/// <summary>
/// The new player's guides: introductions of newly opened features, and the forced steps with the pointing finger.
/// </summary>
public sealed class NoviceGuideDataMgr : Model<NoviceGuideDataMgr>
{
    // The saved text mixes both kinds of steps. Their ids tell them apart.
    const int FirstIntroduction = 777000,
        LastIntroduction = 777999,
        FirstForcedStep = 888000,
        LastForcedStep = 899999;

    /// <summary>A host that outlives the screens, because a finished step must reach the server.</summary>
    sealed class Sender : Service<Sender>;

    const float RetrySeconds = 5;
    bool isBehind; // the server has not heard of the last steps

    public List<int> guideList { get; private set; } = []; // introductions seen
    public List<Enums.GuideStepEnum> guideStepList { get; private set; } = []; // forced steps done
    public Enums.GuideStep curStep { get; private set; } = Enums.GuideStep.Empty;

    /// <summary>The introductions that wait to be shown.</summary>
    public readonly Queue<Enums.GuideStep> m_GuideQueue = new();

    /// <summary>The forced steps that wait to be shown.</summary>
    public readonly Queue<Enums.GuideStepEnum> m_ForceGuideQueue = new();

    /// <summary>The forced step that is on the screen; Empty for none.</summary>
    public Enums.GuideStepEnum CurGuideStep { get; private set; } = Enums.GuideStepEnum.Empty;

    /// <summary>What the finger points at. The guided widget sets it.</summary>
    public Element? FingerTrans;

    /// <summary>Tells the forced step that begins, and Empty when one closes.</summary>
    public readonly Signal<Enums.GuideStepEnum> OnGruideStepEnterAction = new();

    /// <summary>Raised when an introduction is over, so that its button can appear.</summary>
    public readonly Signal OnRefreshGuideStepChangeAction = new();

    Action? OnGuideWaitTempAction;

    // The first and last step of each group. A group is finished when its last step is.
    static readonly Enums.GuideStepEnum[][] groups =
    [
        [Enums.GuideStepEnum.Talent_FirstTalent_01, Enums.GuideStepEnum.Talent_UnlockButton_01],
        [Enums.GuideStepEnum.Talent_FirstTalent_02, Enums.GuideStepEnum.Talent_UnlockButton_03],
        [Enums.GuideStepEnum.Shop_ButtonClick, Enums.GuideStepEnum.Shop_OpenSilverBox],
        [Enums.GuideStepEnum.Equipment_ButtonClick, Enums.GuideStepEnum.Equipment_WearUp],
        [Enums.GuideStepEnum.PlayGame_GameBtn, Enums.GuideStepEnum.PlayGame_StartBtn],
        [Enums.GuideStepEnum.OffLine_ButtonClick, Enums.GuideStepEnum.OffLine_GetFreeEarning],
        [Enums.GuideStepEnum.Compose_BtnClick, Enums.GuideStepEnum.Compose_FastBtn],
        [Enums.GuideStepEnum.FastOffLine_BtnCLick, Enums.GuideStepEnum.FastOffLine_Vedio],
        [Enums.GuideStepEnum.OpenPetBox_GoShop, Enums.GuideStepEnum.OpenPetBox_Button],
        [Enums.GuideStepEnum.PetInfo_PetPanle, Enums.GuideStepEnum.PetInfo_FightUp],
        [Enums.GuideStepEnum.Tree_Button, Enums.GuideStepEnum.Tree_GetPiece],
    ];

    /// <summary>Takes the finished steps as <see cref="SendGuideData"/> wrote them. "OLDUSER" finishes all.</summary>
    public void LoadingServerData(string guideStr)
    {
        var ids = new List<int>();
        if (!Build.isOpenGuide || guideStr.Equals("OLDUSER", StringComparison.OrdinalIgnoreCase))
        {
            ids.AddRange(Enum.GetValues<Enums.GuideStep>().Except([Enums.GuideStep.Empty]).Select(step => (int)step));
            ids.AddRange(
                Enum.GetValues<Enums.GuideStepEnum>().Except([Enums.GuideStepEnum.Empty]).Select(step => (int)step)
            );
        }
        else
            foreach (var part in guideStr.Split(',', StringSplitOptions.RemoveEmptyEntries))
                if (int.TryParse(part, NumberStyles.None, CultureInfo.InvariantCulture, out var id))
                    ids.Add(id);
        guideList = ids.FindAll(id => id is >= FirstIntroduction and <= LastIntroduction);
        guideStepList = ids.FindAll(id => id is >= FirstForcedStep and <= LastForcedStep)
            .ConvertAll(id => (Enums.GuideStepEnum)id);
    }

    /// <summary>
    /// Tells the server of all finished steps, until it has heard: it would show the last one again at the next start.
    /// </summary>
    public void SendGuideData()
    {
        // Each attempt names every step, so it takes the place of those before it.
        Sender.Instance.StopRoutines();
        Send.SendGuideData(
            Sender.Instance,
            cb: null,
            string.Concat(guideList.Concat(guideStepList.Select(step => (int)step)).Select(id => $"{id},")),
            result =>
            {
                // With an expired session comes a new sign-in, which brings the server's list.
                isBehind = !result.IsAccepted && result.OpCode != ServerError.SessionExpired;
                if (isBehind)
                    Sender.Instance.After(RetrySeconds, SendGuideData, TimeKind.Real);
            },
            isRepeat: isBehind
        );
    }

    /// <summary>Queues an introduction, unless it waits already.</summary>
    public void GuideEnqueue(Enums.GuideStep step)
    {
        if (!m_GuideQueue.Contains(step))
            m_GuideQueue.Enqueue(step);
    }

    /// <summary>Takes the next introduction from the queue, which already counts as having seen it.</summary>
    public Enums.GuideStep GuideDequeue()
    {
        var step = m_GuideQueue.Dequeue();
        AddGuideStepNormal(step);
        return step;
    }

    /// <summary>Whether the player has seen this introduction.</summary>
    public bool IsCheckGuidePassState(Enums.GuideStep step) => guideList.Contains((int)step);

    /// <summary>Counts an introduction as seen, and tells the server.</summary>
    public void AddGuideStepNormal(Enums.GuideStep step)
    {
        if (IsCheckGuidePassState(step))
            return;
        guideList.Add((int)step);
        curStep = Enums.GuideStep.Empty;
        SendGuideData();
    }

    /// <summary>Queues a forced step, unless it waits already.</summary>
    public void ForceGuideEnqueue(Enums.GuideStepEnum step)
    {
        if (!m_ForceGuideQueue.Contains(step))
            m_ForceGuideQueue.Enqueue(step);
    }

    /// <summary>Takes the next forced step from the queue, which already counts as having done it.</summary>
    public Enums.GuideStepEnum ForceGuideDequeue()
    {
        var step = m_ForceGuideQueue.Dequeue();
        AddGuideStep(step);
        return step;
    }

    public void ClearForceQueue() => m_ForceGuideQueue.Clear();

    /// <summary>Whether this very step is done.</summary>
    public bool IsOverGuideStep(Enums.GuideStepEnum step) => guideStepList.Contains(step);

    /// <summary>Counts a forced step as done, and tells the server.</summary>
    public void AddGuideStep(Enums.GuideStepEnum step)
    {
        if (IsOverGuideStep(step))
            return;
        guideStepList.Add(step);
        Analytics.DoStatistics_OverGuideStep("Force", (int)step);
        SendGuideData();
    }

    /// <summary>Whether the step's group is still unfinished, despite the name.</summary>
    public bool IsFullGuideStep(Enums.GuideStepEnum step) =>
        step != Enums.GuideStepEnum.Empty && !IsOverGuideStep(LastOfGroup(step));

    /// <summary>The step that finishes this step's group; the step itself if it stands alone.</summary>
    public static Enums.GuideStepEnum LastOfGroup(Enums.GuideStepEnum step) =>
        Array.Find(groups, group => group[0] <= step && step <= group[^1])?[^1] ?? step;

    /// <summary>Makes this the current step and returns the control at which the finger is to point.</summary>
    public Element? OpenGuideByStep(Enums.GuideStepEnum step)
    {
        // The guided widget answers by setting the target.
        OnGruideStepEnterAction.Raise(step);
        CurGuideStep = step;
        return FingerTrans;
    }

    /// <summary>Puts off a guide's next step until the award tip that is about to show has been closed.</summary>
    public void WaitForAward(Action step) => OnGuideWaitTempAction = step;

    /// <summary>Runs the step that has waited for the award tip, once. Tells whether there was one.</summary>
    public bool GoOnAfterAward()
    {
        var step = OnGuideWaitTempAction;
        OnGuideWaitTempAction = null;
        step?.Invoke();
        return step != null;
    }

    /// <summary>Ends the current step without counting it as done.</summary>
    public void ResetGuideStep()
    {
        CurGuideStep = Enums.GuideStepEnum.Empty;
        FingerTrans = null;
        OnGruideStepEnterAction.Raise(Enums.GuideStepEnum.Empty);
    }

    /// <summary>Finishes the step if it is the current one. The callback hears whether more steps wait.</summary>
    public void ChangeGuide(Enums.GuideStepEnum step, Action<bool>? cb)
    {
        if (step != CurGuideStep)
            return;
        AddGuideStep(step);
        ResetGuideStep();
        cb?.Invoke(m_ForceGuideQueue.Count > 0);
    }
}
