global using static Game.Link;

namespace Game;

/// <summary>Plain words for the link to the server.</summary>
public static class Link
{
    /// <summary>Sends the server's commands.</summary>
    public static ServerSystem Send => ServerSystem.Instance;
}
