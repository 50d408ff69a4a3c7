using Engine;
using Tables;

namespace Game;

// Every text the player reads, by its number, in the language of the moment.
public sealed class LanguageMgr : Single<LanguageMgr>
{
    const string Key_Language = "Key_Language";

    public int languageId = (int)Enums.LanguageType.Chinese;

    // For who composes texts of its own; plain labels follow by themselves.
    public readonly Signal RefreshTextEvent = new();

    public LanguageMgr() => Texts.Instance.Source = GetMessageByTextId;

    public Enums.LanguageType GetLanguageType() => (Enums.LanguageType)languageId;

    public string GetMessageByTextId(int textId)
    {
        if (Config._languageConfig.GetInfo(textId) is not { } text)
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

    // At the start: what the player once chose, else what the device speaks.
    public void LocalLanguageCheck() =>
        SetLanguageById(
            Preferences.Instance.Int(Key_Language) ?? (int)OfDevice(Common.GetLanguage(), Common.GetCountry())
        );

    static Enums.LanguageType OfDevice(string language, string country) =>
        language switch
        {
            "zh" => country == "CN" ? Enums.LanguageType.Chinese : Enums.LanguageType.TraditionalChinese,
            "ko" => Enums.LanguageType.Korean,
            "vi" => Enums.LanguageType.Vietnamese,
            "ja" => Enums.LanguageType.Japanese,
            _ => Enums.LanguageType.English,
        };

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

    // Han letters look different in each of these languages.
    public void ChangeFont() =>
        Texts.Instance.Change(
            GetLanguageType() switch
            {
                Enums.LanguageType.Chinese => Script.Simplified,
                Enums.LanguageType.TraditionalChinese => Script.Traditional,
                Enums.LanguageType.Korean => Script.Korean,
                Enums.LanguageType.Japanese => Script.Japanese,
                _ => Script.Latin,
            }
        );

    public void SaveData()
    {
        Save.languageId = languageId;
        Save.SaveData();
    }

    public void SwitchLanguage() => RefreshTextEvent.Raise();
}
