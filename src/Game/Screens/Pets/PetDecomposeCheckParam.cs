namespace Game;

/// <summary>
/// The unique id of the pet that is to go back to level 1, and what runs once the server has done it.
/// </summary>
public sealed record PetDecomposeCheckParam(int id, Action? cb);
