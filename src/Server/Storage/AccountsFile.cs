using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>
/// Looks after the one file that holds all progress: checks it at the start, keeps a last good copy from every sound
/// start and end, and goes on from that copy when the file is damaged or gone.
/// </summary>
public sealed class AccountsFile(string folder)
{
    /// <summary>The file's name in the data folder.</summary>
    public const string Name = "accounts.db";

    // The database's words for a missing table or column, a broken page and a broken head.
    static readonly int[] damageCodes = [1, 11, 26];

    // What the database may keep beside its file; an earlier version of the game kept a write-ahead log.
    static readonly string[] endings = ["-journal", "-wal", "-shm", ""];

    readonly string path = Path.Combine(folder, Name);

    /// <summary>What a check of the file has found.</summary>
    enum Health
    {
        Missing,
        Broken,
        BadRecords,
        Sound,
    }

    string Copy => path + ".last";

    /// <summary>Checks the file, mends it if need be, and opens it.</summary>
    /// <param name="mended">Hears that the file was damaged or missing: true when its copy stood in.</param>
    /// <exception cref="IOException">The disk refuses. The message names the file.</exception>
    public Accounts Open(Action<bool> mended)
    {
        Accounts? accounts = null;
        var isNew = false;
        try
        {
            var health = Check(path);
            if (health != Health.Sound)
                Mend(health, mended);
            isNew = !Path.Exists(path);
            accounts = new Accounts(path);
            accounts.Furnish();
            KeepCopy(accounts);
            return accounts;
        }
        catch (SqliteException problem)
        {
            accounts?.Dispose();
            // The next start would take a file that was begun and never finished for a damaged one.
            if (isNew && File.Exists(path))
                File.Delete(path);
            var reason = SQLitePCL.raw.sqlite3_errstr(problem.SqliteErrorCode).utf8_to_string();
            throw new IOException($"{path}: {reason}", problem);
        }
    }

    /// <summary>Closes the database, and keeps a copy if it is sound.</summary>
    public void Close(Accounts accounts)
    {
        try
        {
            if (Check(accounts) == Health.Sound)
                KeepCopy(accounts);
        }
        catch (SqliteException) { } // the copy from the start stays
        accounts.Dispose();
    }

    void Mend(Health health, Action<bool> mended)
    {
        var hasCopy = Check(Copy) == Health.Sound;
        if (health == Health.Missing && !File.Exists(Copy))
            return;
        // The name is never used twice: a later accident must not overwrite what could still be saved by hand.
        var aside = Enumerable
            .Range(1, int.MaxValue)
            .Select(n => $"{path}.bad{(n == 1 ? "" : n)}")
            .First(name => !File.Exists(name));
        if (hasCopy)
        {
            var fresh = path + ".new";
            File.Delete(fresh); // a link there would lead out of the folder
            File.Copy(Copy, fresh);
            Move(path, aside);
            File.Move(fresh, path);
        }
        else if (health == Health.BadRecords)
        {
            File.Copy(path, aside);
            DropBadRecords();
        }
        else
        {
            Move(path, aside);
            Move(Copy, aside + ".last");
        }
        mended(hasCopy);
    }

    static void Move(string from, string to)
    {
        foreach (var ending in endings)
            if (File.Exists(from + ending))
                File.Move(from + ending, to + ending, overwrite: true);
    }

    static Health Check(string file)
    {
        if (!File.Exists(file))
            return Health.Missing;
        if (!HasKnownVersion(file))
            return Health.Broken;
        using var accounts = new Accounts(file);
        return Check(accounts);
    }

    // With a wrong number in this byte the database calls its file sound, but never writes to it again.
    static bool HasKnownVersion(string file)
    {
        const int writeVersion = 18;
        using var head = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        head.Position = writeVersion;
        return head.ReadByte() <= 2;
    }

    static Health Check(Accounts accounts)
    {
        try
        {
            if (accounts.Read("PRAGMA integrity_check", row => row.GetString(0)) is not ["ok"])
                return Health.Broken;
            accounts.Run("SELECT id, userName, openId, session FROM account LIMIT 1");
            return BadStates(accounts).Count + BadPayments(accounts).Count == 0 ? Health.Sound : Health.BadRecords;
        }
        catch (SqliteException problem) when (damageCodes.Contains(problem.SqliteErrorCode))
        {
            return Health.Broken;
        }
    }

    static List<(long Account, string Name)> BadStates(Accounts accounts) =>
        [
            .. accounts
                .Read(
                    "SELECT account, name, stamp IS NOT NULL, coalesce(data, '') FROM state",
                    row =>
                        (
                            Key: (row.GetInt64(0), row.GetString(1)),
                            IsSound: row.GetBoolean(2) && Player.CanRead(row.GetString(1), row.GetString(3))
                        )
                )
                .Where(state => !state.IsSound)
                .Select(state => state.Key),
        ];

    static List<long> BadPayments(Accounts accounts) =>
        accounts.Read(
            "SELECT id, account, session, payId, state, storeOrder FROM payment WHERE items IS NULL OR NOT json_valid(items)",
            row => row.GetInt64(0)
        );

    // Without a copy it is better to lose one feature's state than the whole account.
    void DropBadRecords()
    {
        using var accounts = new Accounts(path);
        foreach (var (account, name) in BadStates(accounts))
            accounts.Run("DELETE FROM state WHERE account = ? AND name = ?", account, name);
        foreach (var id in BadPayments(accounts))
            accounts.Run("UPDATE payment SET items = '[]' WHERE id = ?", id);
    }

    // A disk that has no room for the copy stops nobody from playing: the older copy stays.
    void KeepCopy(Accounts accounts)
    {
        var fresh = Copy + ".new";
        try
        {
            File.Delete(fresh);
            accounts.Run("VACUUM INTO ?", fresh);
            File.Move(fresh, Copy, overwrite: true);
        }
        catch (Exception problem) when (problem is SqliteException or IOException or UnauthorizedAccessException) { }
    }
}
