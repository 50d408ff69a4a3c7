using Protocol;

namespace Tests;

public class ServerSettingsTests
{
    [Fact]
    public void An_installation_keeps_its_secrets_and_shares_them_with_no_other()
    {
        var folder = Directory.CreateTempSubdirectory("settings").FullName;
        var other = Directory.CreateTempSubdirectory("settings").FullName;
        try
        {
            var settings = ServerSettings.Open(folder);
            Assert.Equal(settings, ServerSettings.Open(folder));
            Assert.NotEqual(settings.AesKey, ServerSettings.Open(other).AesKey);

            File.WriteAllText(Path.Combine(folder, "settings.json"), "{\"aesKey\":");
            Assert.Equal(16, ServerSettings.Open(folder).AesKey.Length);
        }
        finally
        {
            Directory.Delete(folder, true);
            Directory.Delete(other, true);
        }
    }

    [Fact]
    public void Only_the_store_can_write_a_receipt()
    {
        var text = new Receipt("S-1", "iap_203").ToText();
        var signature = Receipt.Sign(text, "key");
        Assert.Equal("iap_203", Receipt.Verify(text, signature, "key")!.productId);
        Assert.Null(Receipt.Verify(text.Replace("203", "106"), signature, "key"));
        Assert.Null(Receipt.Verify(text, signature, "another"));
    }
}
