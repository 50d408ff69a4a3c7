using Server;

namespace Tests;

public class CommandLineTests
{
    [Theory]
    [InlineData("", null, null, "")]
    [InlineData("--data here --test", null, "here", "")]
    [InlineData("--data=a=b", null, "a=b", "")]
    [InlineData("--data here --help", 0, null, "--data DIR")]
    [InlineData("--dta here", 2, null, "no option --dta")]
    [InlineData("--data", 2, null, "--data needs a value")]
    [InlineData("--data --test", 2, null, "--data needs a value")]
    [InlineData("--data=", 2, null, "--data needs a value")]
    [InlineData("--data Server.dll", 2, null, "Server.dll is a file")]
    [InlineData("--test=no", 2, null, "--test takes no value")]
    public void What_is_not_understood_is_refused_with_its_reason(string line, int? code, string? folder, string said)
    {
        var options = new CommandLine("Game", CommandLine.Data, CommandLine.Test);
        var text = new StringWriter();

        Assert.Equal(code, options.Read(line.Split(' ', StringSplitOptions.RemoveEmptyEntries), text, text));
        Assert.Equal(folder, options[CommandLine.Data]);
        Assert.Contains(said, text.ToString());
    }
}
