using Engine;

namespace Game;

// What picked-up and bought props start at the hero.
public sealed partial class Player
{
    const float MagnetSeconds = 1.5f,
        PropSeconds = 5,
        SprintSpeed = 12; // units a second

    Routine magnetShown;

    /// <summary>Shows the magnet's pull. The gems are fetched by the drop spawner.</summary>
    public void CreateMagentEffect()
    {
        magnetLook.Hide();
        magnetLook.Show();
        magnetShown.Stop();
        magnetShown = After(MagnetSeconds, magnetLook.Hide);
    }

    /// <summary>Lets the hero sprint for a while; a second sprint only renews the time.</summary>
    public void PropAddSpeed()
    {
        sprintLook.Show();
        m_Struct.speedUp_Prop = SprintSpeed;
        StartTimer(
            "SpeedUp_Prop",
            PropSeconds,
            () =>
            {
                m_Struct.speedUp_Prop = 0;
                sprintLook.Hide();
            }
        );
    }

    /// <summary>Freezes every enemy but the bosses.</summary>
    public void IceBlock()
    {
        Director.OnIceBlock("frostbite");
        Theatre.Instance.Play("freeze", Place, size: 20, important: true);
        BattleScreens.CreateFlashBoom();
    }

    /// <summary>Lights the flame thrower for a while.</summary>
    public void Flames()
    {
        flamethrower.Show();
        StartTimer("Flames_Prop", PropSeconds, flamethrower.Hide);
    }
}
