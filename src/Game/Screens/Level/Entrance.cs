namespace Game;

// The stamina that a run costs.
static class Entrance
{
    // It is seen to be paid, then the run begins. Without enough of it the player learns where it comes from.
    public static void Pay(int stamina, string tag, Action begin, Action over) =>
        Stamina.Buy(
            stamina,
            isEnough =>
            {
                if (isEnough)
                    Overlay.CreatePowerEffect(
                        () =>
                        {
                            begin();
                            over();
                        },
                        stamina
                    );
                else
                {
                    Screens.ShowTip(UITipId.Pow);
                    over();
                }
            },
            tag
        );
}
