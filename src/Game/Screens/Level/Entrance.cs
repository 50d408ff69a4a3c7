namespace Game;

// The stamina that a run costs.
static class Entrance
{
    // It is seen to be paid, then the run begins. Without enough of it the player learns where it comes from.
    public static void Pay(int stamina, string tag, Action begin, Action over) =>
        PowMgr.Instance.Buy(
            stamina,
            isEnough =>
            {
                if (isEnough)
                    UIDynamicEffectMgr.Instance.CreatePowerEffect(
                        () =>
                        {
                            begin();
                            over();
                        },
                        stamina
                    );
                else
                {
                    UIMgr.Instance.ShowTip(UITipId.Pow);
                    over();
                }
            },
            tag
        );
}
