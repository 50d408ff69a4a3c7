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

    /// <summary>Stores what was written since <see cref="Begin"/>.</summary>
    public void Commit() => Run("COMMIT");

    /// <summary>
    /// Undoes the open transaction. After a failed write there is none: the database has undone it already.
    /// </summary>
    public void Rollback()
    {
        if (SQLitePCL.raw.sqlite3_get_autocommit(connection.Handle) == 0)
            Run("ROLLBACK");
    }

    /// <summary>The account of a session; null when the session is unknown or was replaced.</summary>
    public int? BySession(string session) =>
        session == "" ? null : Id("SELECT id FROM account WHERE session = ?", session);

    /// <summary>The account of a device's name, if there is one.</summary>
    public int? ByName(string userName) => Id("SELECT id FROM account WHERE userName = ?", userName);

    /// <summary>The account of a store's player id, if there is one.</summary>
    public int? ByOpenId(string openId) => Id("SELECT id FROM account WHERE openId = ?", openId);

    /// <summary>Makes an account and returns its number.</summary>
    public int Create(string userName) => Id("INSERT INTO account (userName) VALUES (?) RETURNING id", userName)!.Value;

    /// <summary>Ties an account to a store's player id, unless it has one.</summary>
    public void Bind(int account, string openId) =>
        Run("UPDATE account SET openId = ? WHERE id = ? AND openId IS NULL", openId, account);

    /// <summary>Deletes all of an account's states. Its name and its payments stay.</summary>
    public void Forget(int account) => Run("DELETE FROM state WHERE account = ?", account);

    /// <summary>Opens a session for an account and ends its old one.</summary>
    public string NewSession(int account)
    {
        var session = RandomNumberGenerator.GetHexString(32, lowercase: true);
        Run("UPDATE account SET session = ? WHERE id = ?", session, account);
        return session;
    }

    /// <summary>
    /// The JSON of one state, and the name of the period that it belongs to; null when none is stored.
    /// </summary>
    public (string Stamp, string Data)? Load(int account, string name) =>
        Read(
                "SELECT stamp, data FROM state WHERE account = ? AND name = ?",
                row => (row.GetString(0), row.GetString(1)),
                account,
                name
            )
            .Cast<(string, string)?>()
            .FirstOrDefault();

    /// <summary>Stores the JSON of one state for that period.</summary>
    public void Save(int account, string name, string stamp, string data) =>
        Run(
            "INSERT OR REPLACE INTO state (account, name, stamp, data) VALUES (?, ?, ?, ?)",
            account,
            name,
            stamp,
            data
        );

    /// <summary>Runs a statement. Each "?" takes one of the values.</summary>
    public void Run(string sql, params ReadOnlySpan<object> values) => Prepare(sql, values).ExecuteNonQuery();

    /// <summary>Runs a query and reads each row. Each "?" takes one of the values.</summary>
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

    /// <summary>Closes the database.</summary>
    public void Dispose()
    {
        foreach (var command in prepared.Values)
            command.Dispose();
        connection.Dispose();
    }
}
