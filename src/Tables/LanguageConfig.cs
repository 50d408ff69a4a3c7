namespace Tables;

/// <summary>A text in the six languages. One that is not translated yet shows the English text.</summary>
public sealed class LanguageInfo : IRow<LanguageInfo>
{
    public int index;

    /// <summary>The id by which code and tables ask for the text.</summary>
    public int textId;
    public string language_Chinese = "";
    public string language_English = "";
    public string language_zh_hk = "";
    public string language_Korean = "";
    public string language_Vietnamese = "";
    public string language_Japan = "";

    /// <summary>In how many languages the English text stands in.</summary>
    public int Untranslated { get; private set; }

    public static LanguageInfo Parse(Cells c)
    {
        var row = new LanguageInfo
        {
            index = c.Int(),
            textId = c.Int(),
            language_Chinese = c.Text(),
            language_English = c.Text(),
            language_zh_hk = c.Text(),
            language_Korean = c.Text(),
            language_Vietnamese = c.Text(),
            language_Japan = c.Text(),
        };
        row.UseEnglishFor(ref row.language_Chinese);
        row.UseEnglishFor(ref row.language_zh_hk);
        row.UseEnglishFor(ref row.language_Korean);
        row.UseEnglishFor(ref row.language_Vietnamese);
        row.UseEnglishFor(ref row.language_Japan);
        return row;
    }

    void UseEnglishFor(ref string text)
    {
        if (text != "")
            return;
        text = language_English;
        Untranslated++;
    }
}

/// <summary>The texts of all files in content/texts, found by their ids.</summary>
public sealed class LanguageConfig : AbstractConfig<LanguageInfo>
{
    public override int KeyOf(LanguageInfo row) => row.textId;
}

public partial class ConfigTables
{
    public LanguageConfig _languageConfig = new();
}
