namespace Game;

/// <summary>An empty dialog to try things in. Nothing opens it.</summary>
public sealed class ChangeSkinTestDlg : ScreenCycle;
