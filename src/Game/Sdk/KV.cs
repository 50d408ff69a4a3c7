using Engine;

namespace Game;

// What a phone has and a desktop has not: each behind one small interface, with a local answer that behaves like the real one.
// All answer at least one frame after the call.
public sealed class KV : Single<KV>
{
    public IAds Ads { get; set; } = new LocalAds();
    public IStoreAccount Account { get; set; } = new LocalStoreAccount();
    public IStore Store
    {
        get => field ??= new LocalStore();
        set;
    }
    public IAnalytics Analytics
    {
        get => field ??= new FileAnalytics();
        set;
    }
    public IAttribution Attribution { get; set; } = new LogAttribution();
}
