using Engine;
using Tables;

namespace Game;

public sealed record PetDecomposeCheckParam(int id, Action? cb);
