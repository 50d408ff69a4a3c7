namespace Tables;

/// <summary>The reward of one day of the sign-in week.</summary>
public sealed class SignInInfo : IRow<SignInInfo>
{
    /// <summary>The day, from 1.</summary>
    public int id;
    public List<AwardClassInfo> awardList = [];

    public static SignInInfo Parse(Cells c) => new() { id = c.Int(), awardList = c.Awards() };
}

/// <summary>The rows of SignInConfig.tsv, found by their <see cref="SignInInfo.id"/>.</summary>
public sealed class SignInConfig : AbstractConfig<SignInInfo>
{
    public override int KeyOf(SignInInfo row) => row.id;
}

public partial class ConfigTables
{
    public SignInConfig _signInConfig = new();
}
