using Microsoft.Data.Sqlite;
using Server;

namespace Tests;

public sealed class AccountsFileTests : IDisposable
{
    const int Head = 100; // the bytes in which the database describes its file

    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void No_changed_bit_keeps_the_accounts_from_opening_and_taking_a_sign_in()
    {
        var path = Path.Combine(folder, AccountsFile.Name);
        using (var database = new SqliteConnection($"Data Source={path};Pooling=false"))
        {
            database.Open();
            var stored = File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "StoredAccount", "accounts.sql"));
            new SqliteCommand(stored, database).ExecuteNonQuery();
        }
        new AccountsFile(folder).Open(_ => { }).Dispose();
        var sound = File.ReadAllBytes(path + ".last");
        var random = new Random(1);
        var written = Enumerable.Range(Head, sound.Length - Head).Where(place => sound[place] != 0).ToArray();
        var places = Enumerable.Range(0, Head).Concat(random.GetItems(written, 50));

        var faults = new List<string>();
        foreach (var place in places)
        {
            var bit = place % 8;
            byte[] harmed = [.. sound];
            harmed[place] ^= (byte)(1 << bit);
            Array.ForEach(Directory.GetFiles(folder), File.Delete);
            File.WriteAllBytes(path, harmed);
            File.WriteAllBytes(path + ".last", sound);
            try
            {
                using var accounts = new AccountsFile(folder).Open(_ => { });
                accounts.Begin();
                var account = accounts.ByName("5f0c1d2e3a4b4c5d8e9f0a1b2c3d4e5f")!.Value;
                Assert.Equal(account, accounts.BySession(accounts.NewSession(account)));
                accounts.Save(account, "Ids", "", "{}");
                accounts.Run("INSERT INTO payment (account, session, payId, state) VALUES (?, '', 101, 0)", account);
                accounts.Read(
                    "SELECT id, account, session, payId, state, items FROM payment",
                    row => (row.GetInt32(1), row.GetString(2), row.GetString(5))
                );
            }
            catch (Exception problem)
            {
                faults.Add($"byte {place}, bit {bit}: {problem.Message}");
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }
}
