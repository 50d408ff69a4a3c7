using Engine;

namespace Game;

// What picked-up and bought props start at the hero.
public sealed partial class Player
{
    Routine magnetShown;

    public void CreateMagentEffect()
    {
        Magnet.Hide();
        Magnet.Show();
        magnetShown.Stop();
        magnetShown = After(1.5f, Magnet.Hide);
    }

    public void PropAddSpeed()
    {
        Sprinting.Show();
        m_Struct.speedUp_Prop = 12;
        StartTimer(
            "SpeedUp_Prop",
            5,
            () =>
            {
                m_Struct.speedUp_Prop = 0;
                Sprinting.Hide();
            }
        );
    }

    public void IceBlock()
    {
        Director.OnIceBlock("frostbite");
        Theatre.Play("freeze", Place, 20, important: true);
        BattleScreens.CreateFlashBoom();
    }

    public void Flames()
    {
        Flamethrower.Show();
        StartTimer("Flames_Prop", 5, Flamethrower.Hide);
    }
}
