using System.Reflection;
using System.Security.Cryptography;
using System.Text.Json;
using Protocol;

namespace Server;

// Finds the method for a number, runs it as one transaction and puts the answer into its envelope.
public sealed class Commands(GameServer server, Accounts accounts, AES_Crypt crypt)
{
    static readonly Dictionary<int, Command> all = Find();

    static readonly JsonSerializerOptions json = new()
    {
        IncludeFields = true,
        Encoder = ServerEnvelope.Compact.Encoder,
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
        AllowDuplicateProperties = false,
        MaxDepth = 16,
    };

    static readonly JsonDocument none = JsonDocument.Parse("{}");

    sealed record Command(MethodInfo Method, ConstructorInfo Feature, ParameterInfo[] Parameters);

    static Dictionary<int, Command> Find() =>
        typeof(Feature)
            .Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Feature)))
            .SelectMany(type =>
                type.GetMethods(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly)
            )
            .Where(method => !method.IsSpecialName)
            .ToDictionary(
                method => (int)Enum.Parse<ServerCommand>(method.Name),
                method => new Command(
                    method,
                    method.DeclaringType!.GetConstructor([typeof(Player)])!,
                    method.GetParameters()
                )
            );

    public byte[] Answer(int number, ReadOnlyMemory<byte> text)
    {
        try
        {
            var request = ServerEnvelope.ReadRequest(text);
            if (request == null || request.OpCode != number)
                throw new Refusal(ServerError.Unreadable);
            if (!all.TryGetValue(number, out var command))
                throw new Refusal(ServerError.UnknownCommand);
            var values = Read(command, request.Body);

            var data = Transaction(() =>
                Run(
                    command,
                    values,
                    Open(
                        command.Feature.DeclaringType == typeof(SignIn)
                            ? SignIn.Identify(server, accounts, values)
                            : accounts.BySession(request.Session) ?? throw new Refusal(ServerError.SessionExpired)
                    )
                )
            );
            return ServerEnvelope.Reply(number, data == null ? "" : crypt.AesEncrypt(data));
        }
        catch (Refusal refusal)
        {
            return ServerEnvelope.Reply(refusal.Code, "");
        }
    }

    // Replies hold lists that are worked out as they are written, so that belongs to the command.
    static byte[]? Run(Command command, object?[] values, Player player)
    {
        var data = command.Method.Invoke(
            command.Feature.Invoke([player]),
            BindingFlags.DoNotWrapExceptions,
            null,
            values,
            null
        );
        return data == null ? null : JsonSerializer.SerializeToUtf8Bytes(data, data.GetType(), json);
    }

    // Whatever runs for the first time is slow, and the game asks for forty things at once. So each command
    // is played through beforehand, on an account that is never kept.
    public void Rehearse(CancellationToken end)
    {
        foreach (var command in all.Values)
            lock (accounts)
            {
                if (end.IsCancellationRequested)
                    return;
                accounts.Begin();
                try
                {
                    var nobody = new Player(accounts.Create("rehearsal"), server, accounts) { Random = new Random(0) };
                    new SignIn(nobody).Welcome();
                    Run(
                        command,
                        Array.ConvertAll(command.Parameters, parameter => Anything(parameter.ParameterType)),
                        nobody
                    );
                    nobody.Save();
                }
                catch (Exception) { } // it made no sense anyway
                finally
                {
                    accounts.Rollback();
                }
            }
    }

    static object? Anything(Type type) =>
        type == typeof(string) ? ""
        : type == typeof(int) ? 1
        : type.IsArray ? Array.CreateInstance(type.GetElementType()!, 0)
        : type.IsValueType ? Activator.CreateInstance(type)
        : null;

    // The store reports a payment that the game may never pass on.
    public byte[] TakeReport(ReadOnlyMemory<byte> text)
    {
        var settled = false;
        try
        {
            var report = JsonSerializer.Deserialize<Report>(text.Span, json)!;
            if (Receipt.Verify(report.purchaseData, report.signature, server.Settings.StoreKey) is { } receipt)
                settled = Transaction(() => Payments.TakeReport(accounts, Open, receipt));
        }
        catch (JsonException) { }
        return JsonSerializer.SerializeToUtf8Bytes(new { settled });
    }

    sealed record Report(string purchaseData, string signature);

    // Paid goods that wait for the player's socket.
    public void HandOutWaiting(string session) =>
        Transaction(() =>
        {
            if (accounts.BySession(session) is { } id)
                new Payments(Open(id)).HandOutWaiting(session);
            return true;
        });

    Player? player;

    Player Open(int id)
    {
        player = new Player(id, server, accounts);
        new Mailbox(player).CollectLeftovers();
        return player;
    }

    // One at a time, all or nothing.
    T Transaction<T>(Func<T> work)
    {
        T result;
        Action? afterwards;
        lock (accounts)
        {
            accounts.Begin();
            try
            {
                player = null;
                result = work();
                player?.Save();
                accounts.Commit();
                afterwards = player?.Afterwards;
            }
            catch (Refusal refusal) when (refusal.IsBooked)
            {
                player!.Save();
                accounts.Commit();
                throw;
            }
            catch
            {
                accounts.Rollback();
                throw;
            }
        }
        afterwards?.Invoke();
        return result;
    }

    object?[] Read(Command command, string body)
    {
        if (command.Parameters.Length == 0)
            return [];
        try
        {
            var text = body == "" ? [] : crypt.AesDecryptBytes(body);
            using var document = text.Length == 0 ? null : JsonDocument.Parse(text);
            var root = (document ?? none).RootElement;
            if (root.ValueKind == JsonValueKind.Array && root.GetArrayLength() == 1)
                root = root[0];
            return Array.ConvertAll(
                command.Parameters,
                parameter =>
                    root.TryGetProperty(parameter.Name!, out var value)
                        ? value.Deserialize(parameter.ParameterType, json) ?? throw new JsonException()
                    : parameter.HasDefaultValue ? parameter.DefaultValue
                    : throw new Refusal(ServerError.Unreadable)
            );
        }
        catch (Exception e)
            when (e
                    is FormatException
                        or CryptographicException
                        or JsonException
                        or InvalidOperationException
                        or NotSupportedException
            )
        {
            throw new Refusal(ServerError.Unreadable);
        }
    }
}
