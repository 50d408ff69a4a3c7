namespace Server;

/// <summary>
/// The options of one of the two programs, game or server, as <c>--name VALUE</c> or <c>--name=VALUE</c>.
/// </summary>
public sealed class CommandLine(string program, params CommandLine.Option[] options)
{
    /// <summary>One option with its line in the usage.</summary>
    /// <param name="Value">What the usage calls its value; null for a switch.</param>
    /// <param name="Fault">Says what is wrong with a value, or null.</param>
    public sealed record Option(string Name, string? Value, string Help, Func<string, string?>? Fault = null);

    const int BadUsage = 2;

    /// <summary>The data folder, which both programs take.</summary>
    public static readonly Option Data = new(
        "--data",
        "DIR",
        "keeps the player's data in this folder",
        path => File.Exists(path) ? $"takes a folder, but {path} is a file" : null
    );

    /// <summary>The switch for a test build, which both programs take.</summary>
    public static readonly Option Test = new("--test", null, "a test build, whose accounts can be changed at will");

    readonly Dictionary<Option, string> given = [];

    /// <summary>The option's value; "" for a switch that is set; null when it is not given.</summary>
    public string? this[Option option] => given.GetValueOrDefault(option);

    /// <summary>
    /// Reads the arguments. Gives the code with which the program must end now, or null when it may start.
    /// </summary>
    public int? Read(string[] args, TextWriter output, TextWriter errors)
    {
        if (args.Any(word => word is "--help" or "-h"))
        {
            output.Write(Usage());
            return 0;
        }
        var words = new Queue<string>(args);
        while (words.Count > 0)
            if (Take(words) is { } fault)
            {
                errors.Write($"{fault}\n\n{Usage()}");
                return BadUsage;
            }
        return null;
    }

    string? Take(Queue<string> words)
    {
        var parts = words.Dequeue().Split('=', 2);
        var value = parts.ElementAtOrDefault(1);
        if (options.FirstOrDefault(known => known.Name == parts[0]) is not { } option)
            return $"There is no option {parts[0]}.";
        if (option.Value == null && value != null)
            return $"{option.Name} takes no value.";
        if (option.Value != null)
        {
            if (value == null && words.TryPeek(out var next) && !next.StartsWith("--"))
                value = words.Dequeue();
            if (string.IsNullOrWhiteSpace(value))
                return $"{option.Name} needs a value: {option.Name} {option.Value}.";
            if (option.Fault?.Invoke(value) is { } fault)
                return $"{option.Name} {fault}.";
        }
        return given.TryAdd(option, value ?? "") ? null : $"{option.Name} is given twice.";
    }

    string Usage() =>
        $"Usage: {program} [options]\n"
        + string.Concat(options.Select(option => $"  {$"{option.Name} {option.Value}", -14}{option.Help}\n"))
        + $"  {"--help", -14}shows this text\n";
}
