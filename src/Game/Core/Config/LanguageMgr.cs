using Engine;
using Tables;

namespace Game;

/// <summary>Hears that the language has changed.</summary>
public delegate void RefreshTextDelegate();

/// <summary>The signal of a change of language.</summary>
public sealed class RefreshTextSignal : SignalBase<RefreshTextDelegate>
{
    public void Raise() => Tell(0, static (listener, _) => listener());
}

/// <summary>Gives every text that the player reads, by its id, in the language of the moment.</summary>
public sealed class LanguageMgr : Single<LanguageMgr>
{
    const string Key_Language = "Key_Language";

    /// <summary>The present language, as the number of its <see cref="Enums.LanguageType"/>.</summary>
    public int languageId = (int)Enums.LanguageType.Chinese;

    LanguageConfig config = Config._languageConfig;

    /// <summary>The language has changed. Plain labels follow by themselves; this is for composed texts.</summary>
    public readonly RefreshTextSignal RefreshTextEvent = new();

    public LanguageMgr() => Texts.Instance.Source = GetMessageByTextId;

    /// <summary>Takes the texts again, after a bundle may have brought newer ones.</summary>
    public void LoadingConfigData() => config = Config._languageConfig;

    /// <summary>The present language.</summary>
    public Enums.LanguageType GetLanguageType() => (Enums.LanguageType)languageId;

    /// <summary>The text of an id in the present language; "", with a line in the log, when there is none.</summary>
    public string GetMessageByTextId(int textId)
    {
        if (config.GetInfo(textId) is not { } text)
        {
            World.Current.Log.Info($"Error languageId : {textId}");
            return "";
        }
        return GetLanguageType() switch
        {
            Enums.LanguageType.Chinese => text.language_Chinese,
            Enums.LanguageType.English => text.language_English,
            Enums.LanguageType.TraditionalChinese => text.language_zh_hk,
            Enums.LanguageType.Korean => text.language_Korean,
            Enums.LanguageType.Vietnamese => text.language_Vietnamese,
            Enums.LanguageType.Japanese => text.language_Japan,
            _ => "",
        };
    }

    /// <summary>
    /// Sets the language that the player once chose, or else the one that the device speaks; English when no font has
    /// its letters.
    /// </summary>
    public void LocalLanguageCheck()
    {
        var wanted =
            (Enums.LanguageType?)Preferences.Instance.Int(Key_Language)
            ?? OfDevice(Common.GetLanguage(), Common.GetCountry());
        SetLanguageById((int)(CanShow(wanted) ? wanted : Enums.LanguageType.English));
    }

    /// <summary>Whether this machine has a font with the letters of that language.</summary>
    public bool CanShow(Enums.LanguageType type) => Texts.Instance.HasFont(ScriptOf(type));

    Script ScriptOf(Enums.LanguageType type) =>
        Config.fontList.Find(info => info.type == type)?.font ?? Texts.Instance.Script;

    static Enums.LanguageType OfDevice(string language, string country) =>
        language switch
        {
            "zh" => country == "CN" ? Enums.LanguageType.Chinese : Enums.LanguageType.TraditionalChinese,
            "ko" => Enums.LanguageType.Korean,
            "vi" => Enums.LanguageType.Vietnamese,
            "ja" => Enums.LanguageType.Japanese,
            _ => Enums.LanguageType.English,
        };

    /// <summary>Sets the language and remembers it for later starts.</summary>
    public void SetLanguageByPlayer(int typeId)
    {
        Preferences.Instance.Set(Key_Language, typeId);
        SetLanguageById(typeId);
    }

    public void SetLanguageById(int typeId)
    {
        languageId = typeId;
        SaveData();
        ChangeFont();
        SwitchLanguage();
    }

    /// <summary>Gives every text, shown or hidden, the letters of the language.</summary>
    public void ChangeFont() => Texts.Instance.Change(ScriptOf(GetLanguageType()));

    public void SaveData()
    {
        Save.languageId = languageId;
        Save.SaveData();
    }

    public void SwitchLanguage() => RefreshTextEvent.Raise();
}
