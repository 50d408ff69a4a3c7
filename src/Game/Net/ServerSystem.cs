using System.Security.Cryptography;
using Engine;
using Protocol;
using Tables;

namespace Game;

/// <summary>
/// The game's only client of the game server, with one method for each command. A command runs on its host, and a host
/// that is hidden before the reply hears nothing of it. So what changes the account is sent by a host that stays, and
/// only what fills a screen by the screen itself.
/// </summary>
public sealed partial class ServerSystem : Single<ServerSystem>
{
    const int NetworkText = 9010046,
        RefusedText = 9010035;

    public string UserName = "";
    public string UserName_Arraignment = "0"; // the account of a build in review; "0" is none
    public string urlPort_Short_LogIn = ""; // the address of the sign-in
    public string urlPort_Short = ""; // the address of all other commands, which the sign-in reply names
    public string urlPort_Long = "";
    public string m_Session = "";

    static AES_Crypt Crypt => Build.Settings.Crypt();

    /// <summary>Chooses where to sign in and, for a build in review, as whom.</summary>
    public void SetServerURL(Enums.PublisherType pType, Enums.ServerURLType type, bool isAduit, string arrUserName)
    {
        if (isAduit)
            UserName_Arraignment = arrUserName;
        var (url, name) = Build.ServerURL[pType].For(type == Enums.ServerURLType.Product, isAduit);
        urlPort_Short_LogIn = url;
        World.Current.Log.Info($"{pType} - {name}Server");
    }

    /// <summary>Takes the session and the addresses of a sign-in reply.</summary>
    public void SetServerUrl(string session, string httpUrl, string serverUrl)
    {
        m_Session = session;
        urlPort_Short = httpUrl;
        urlPort_Long = serverUrl;
    }

    /// <summary>Tells the server that the game is still open.</summary>
    public WebRequest UpdatePing(Component behaviour) =>
        Send(behaviour, ServerCommand.UpdatePing, parameters: null, cb: null);

    // The parameters are an object whose members are written by name, in their order.
    // The returned request says whether the command still runs, so that a button can refuse a second press.
    WebRequest Send(
        Component host,
        ServerCommand command,
        object? parameters,
        Action<Json>? cb,
        Action<ServerResult>? resultCb = null,
        bool isRepeat = false
    )
    {
        var signsIn = command is ServerCommand.Game_Register or ServerCommand.Game_RegisterNew;
        var url = $"{(signsIn ? urlPort_Short_LogIn : urlPort_Short)}/{(int)command}";
        var session = signsIn || command == ServerCommand.Game_Init ? "" : m_Session;
        var body = ServerEnvelope.Request(
            (int)command,
            session,
            parameters == null ? "" : Json.Write(parameters),
            Crypt
        );
        return PostRequest(host, command, url, body, cb, resultCb, isRepeat);
    }

    // One exchange, for an envelope that is ready. There is no time-out and no second try.
    static WebRequest PostRequest(
        Component host,
        ServerCommand command,
        string url,
        byte[] data,
        Action<Json>? cb,
        Action<ServerResult>? resultCb,
        bool isRepeat
    )
    {
        var session = Instance.m_Session;
        var isQuiet = isRepeat || command == ServerCommand.UpdatePing; // the player did not ask for it
        return Web.Post(
            host,
            url,
            data,
            answer => Receive(command, url, session, answer, cb, resultCb, isQuiet),
            command.IsQuestion()
        );
    }

    static void Receive(
        ServerCommand command,
        string url,
        string session,
        WebAnswer answer,
        Action<Json>? cb,
        Action<ServerResult>? resultCb,
        bool isQuiet
    )
    {
        if (answer.Error != null)
        {
            World.Current.Log.Info($"{answer.Error}-=--=-{url}");
            End(new(ServerResult.Failed, answer.Error));
            if (!isQuiet)
                Notices.Instance.Toast.Raise(Language.GetMessageByTextId(NetworkText));
            return;
        }
        if (answer.Bytes.Length == 0)
        {
            End(new(ServerResult.Empty, ""));
            return;
        }

        var text = "";
        var reply = ServerEnvelope.ReadReply(answer.Bytes);
        if (reply == null || cb != null && !Decrypt(reply.Body, out text))
        {
            World.Current.Log.Info($"unreadable reply-=--=-{url}");
            return;
        }
        if (reply.Body != "" && cb != null)
        {
            if (Json.TryParse(text, out var data))
                World.Current.Call(() => cb(data));
            else
                World.Current.Log.Info($"the reply is no JSON-=--=-{url}");
        }
        End(new(reply.Body == "" ? ServerResult.Done : ServerResult.Data, answer.Text, reply.OpCode));

        if (reply.OpCode > ServerError.Highest && !isQuiet)
            Refused(command, url, reply.OpCode.Value, reply.Message);
        // A request that was sent before the latest sign-in is refused for its old session. That needs no new sign-in.
        if (reply.OpCode == ServerError.SessionExpired && session == Instance.m_Session)
            Notices.Instance.SessionExpired.Raise();

        void End(ServerResult result)
        {
            if (resultCb != null)
                World.Current.Call(() => resultCb(result));
        }
    }

    static bool Decrypt(string body, out string text)
    {
        text = "";
        if (body == "")
            return true;
        try
        {
            text = Crypt.AesDecrypt(body);
            return true;
        }
        catch (Exception fault) when (fault is FormatException or CryptographicException)
        {
            return false;
        }
    }

    static void Refused(ServerCommand command, string url, int code, string message)
    {
        // The callers of these two explain their errors themselves.
        if (command is ServerCommand.RedeemCode or ServerCommand.RepairOrder)
            return;
        if (!message.Contains("活动"))
            World.Current.Log.Info($"{code} {message}-=--=-{url}");
        if (code != ServerError.NothingToDo)
        {
            Notices.Instance.Toast.Raise(string.Format(Language.GetMessageByTextId(RefusedText), code));
            Report(code);
        }
    }

    // Analytics hears of each code once, until the list is emptied on a new day.
    static void Report(int code)
    {
        var reported = Save.errorCodeList;
        if (reported.Contains(code))
            return;
        reported.Add(code);
        Analytics.DoStatistics_ErrorCode(code.ToString());
    }
}
