using System.Security.Cryptography;
using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>
/// The database: who has an account, and per account one text for each feature's state. It has one connection, used
/// by one command at a time. <see cref="AccountsFile"/> opens it.
/// </summary>
public sealed class Accounts : IDisposable
{
    // No write-ahead log: that would keep the newest hours in a second file, whose loss nobody could notice.
    const string Tables = """
        PRAGMA journal_mode = DELETE;
        PRAGMA synchronous = FULL;
        CREATE TABLE IF NOT EXISTS account (id INTEGER PRIMARY KEY AUTOINCREMENT, userName TEXT UNIQUE, openId TEXT UNIQUE, session TEXT UNIQUE);
        CREATE TABLE IF NOT EXISTS state (account INTEGER, name TEXT, stamp TEXT, data TEXT, PRIMARY KEY (account, name)) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS payment (id INTEGER PRIMARY KEY AUTOINCREMENT, account INTEGER, session TEXT, payId INTEGER, state INTEGER, storeOrder TEXT UNIQUE, items TEXT DEFAULT '[]');
        CREATE INDEX IF NOT EXISTS open_payments ON payment (account, state);
        INSERT INTO sqlite_sequence (name, seq) SELECT 'account', 100000 WHERE NOT EXISTS (SELECT 1 FROM sqlite_sequence WHERE name = 'account');
        """;

    readonly SqliteConnection connection;
    readonly Dictionary<string, SqliteCommand> prepared = [];

    public Accounts(string file)
    {
        connection = new SqliteConnection(
            new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString()
        );
        connection.Open();
    }

    /// <summary>Makes the tables that are not there yet.</summary>
    public void Furnish()
    {
        // One by one: in a batch the driver keeps quiet about a later statement that fails.
        foreach (var statement in Tables.Split('\n'))
            Run(statement);
    }

    /// <summary>Takes the right to write at once: a server started alone may share the folder.</summary>
    public void Begin() => Run("BEGIN IMMEDIATE");

    public void Commit() => Run("COMMIT");

    /// <summary>
    /// Undoes the open transaction. After a failed write there is none: the database has undone it already.
    /// </summary>
    public void Rollback()
    {
        if (SQLitePCL.raw.sqlite3_get_autocommit(connection.Handle) == 0)
            Run("ROLLBACK");
    }

    public int? BySession(string session) =>
        session == "" ? null : Id("SELECT id FROM account WHERE session = ?", session);

    public int? ByName(string userName) => Id("SELECT id FROM account WHERE userName = ?", userName);

    public int? ByOpenId(string openId) => Id("SELECT id FROM account WHERE openId = ?", openId);

    public int Create(string userName) => Id("INSERT INTO account (userName) VALUES (?) RETURNING id", userName)!.Value;

    public void Bind(int account, string openId) =>
        Run("UPDATE account SET openId = ? WHERE id = ? AND openId IS NULL", openId, account);

    public void Forget(int account) => Run("DELETE FROM state WHERE account = ?", account);

    /// <summary>Opens a session for an account and ends its old one.</summary>
    public string NewSession(int account)
    {
        var session = RandomNumberGenerator.GetHexString(32, lowercase: true);
        Run("UPDATE account SET session = ? WHERE id = ?", session, account);
        return session;
    }

    public (string Stamp, string Data)? Load(int account, string name) =>
        Read(
                "SELECT stamp, data FROM state WHERE account = ? AND name = ?",
                row => (row.GetString(0), row.GetString(1)),
                account,
                name
            )
            .Cast<(string, string)?>()
            .FirstOrDefault();

    public void Save(int account, string name, string stamp, string data) =>
        Run(
            "INSERT OR REPLACE INTO state (account, name, stamp, data) VALUES (?, ?, ?, ?)",
            account,
            name,
            stamp,
            data
        );

    public void Run(string sql, params ReadOnlySpan<object> values) => Prepare(sql, values).ExecuteNonQuery();

    public List<T> Read<T>(string sql, Func<SqliteDataReader, T> read, params ReadOnlySpan<object> values)
    {
        using var rows = Prepare(sql, values).ExecuteReader();
        var list = new List<T>();
        while (rows.Read())
            list.Add(read(rows));
        return list;
    }

    int? Id(string sql, object value) => (int?)(long?)Prepare(sql, value).ExecuteScalar();

    SqliteCommand Prepare(string sql, params ReadOnlySpan<object> values)
    {
        if (!prepared.TryGetValue(sql, out var command))
        {
            command = connection.CreateCommand();
            command.CommandText = Numbered(sql);
            for (var i = 0; i < values.Length; i++)
                command.Parameters.Add(new SqliteParameter { ParameterName = "$" + i });
            prepared[sql] = command;
        }
        for (var i = 0; i < values.Length; i++)
            command.Parameters[i].Value = values[i];
        return command;
    }

    // The driver binds by name only.
    static string Numbered(string sql)
    {
        var parts = sql.Split('?');
        return string.Concat(parts.Select((part, i) => i < parts.Length - 1 ? part + "$" + i : part));
    }

    public void Dispose()
    {
        foreach (var command in prepared.Values)
            command.Dispose();
        connection.Dispose();
    }
}
