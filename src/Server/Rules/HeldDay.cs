namespace Server;

/// <summary>
/// After a clock that ran ahead, an account stays on the latest date it has seen until the calendar gets there. What
/// grows by the hour must go on meanwhile, or the player would be left without stamina for all that time.
/// </summary>
static class HeldDay
{
    /// <summary>
    /// Credits the timers with the days that the clock has gone on while the account's date stood: with each date once,
    /// however often the clock goes to and fro.
    /// </summary>
    public static void LetTimePass(Player player)
    {
        var midnight = player.Get<Midnight>();
        if (midnight.Last == default)
            return; // a new account
        var today = player.Clock.DayOf(player.Clock.Now);
        var before = midnight.Shown;
        if (today == midnight.Last || today <= before)
            return;
        midnight.Shown = today < midnight.Last ? today : midnight.Last;
        if (before is not { } earlier || today > midnight.Last)
            return;

        var passed = TimeSpan.FromDays(today.DayNumber - earlier.DayNumber);
        var registered = player.Get<RoleState>().Registered;
        if (player.Get<StaminaState>() is { Amount: >= 0 } stamina)
            stamina.Since -= passed;
        foreach (var box in player.Get<TimedBoxesState>().Held)
            box.Ready -= passed;
        var idle = player.Get<IdleState>();
        idle.Since = (idle.Since ?? registered) - passed;
        var tree = player.Get<TreeState>();
        tree.Since = (tree.Since ?? registered) - passed;
    }
}
