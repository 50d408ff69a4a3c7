using Engine;

namespace Game;

/// <summary>Shows an on/off switch. It stores nothing: the screen that handles its press keeps the setting.</summary>
public sealed class SwitchUI : Component
{
    public Element openGo,
        closeGo;
    public bool isOpen = true;

    /// <summary>Shows the switch as on or off.</summary>
    public void InitData(bool isFlag)
    {
        openGo.Shown = isFlag;
        closeGo.Shown = !isFlag;
    }

    /// <summary>Flips the switch and calls back.</summary>
    public void OnHandleClick(Action? cb)
    {
        isOpen = !isOpen;
        InitData(isOpen);
        cb?.Invoke();
    }
}
