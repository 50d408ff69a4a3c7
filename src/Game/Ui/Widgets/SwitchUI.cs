using Engine;

namespace Game;

/// <summary>The two looks of an on/off switch. Whoever takes its press keeps the setting.</summary>
public sealed class SwitchUI : Component
{
    public Element openGo,
        closeGo;
    public bool isOpen = true;

    public void InitData(bool isFlag)
    {
        openGo.Shown = isFlag;
        closeGo.Shown = !isFlag;
    }

    public void OnHandleClick(Action? cb)
    {
        isOpen = !isOpen;
        InitData(isOpen);
        cb?.Invoke();
    }
}
