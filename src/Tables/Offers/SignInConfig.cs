namespace Tables;

public sealed class SignInInfo : IRow<SignInInfo>
{
    public int id; // the day
    public List<AwardClassInfo> awardList = [];

    public static SignInInfo Parse(Cells c) => new() { id = c.Int(), awardList = c.Awards() };
}

public sealed class SignInConfig : AbstractConfig<SignInInfo>
{
    public override int KeyOf(SignInInfo row) => row.id;
}

public partial class ConfigTables
{
    public SignInConfig _signInConfig = new();
}
