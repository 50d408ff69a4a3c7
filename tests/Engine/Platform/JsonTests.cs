using Engine;

namespace Tests;

public class JsonTests
{
    [Fact]
    public void A_number_and_its_text_mean_the_same_and_what_is_wrong_is_named()
    {
        var tree = Json.Parse("""{"a":5,"b":"5","g":"x","h":0.99}""");

        Assert.Equal((5, 5), (tree["a"].Int, tree["b"].Int));
        Assert.Equal(0.99f, tree["h"].Float);
        Assert.Contains("\"g\"", Assert.Throws<FormatException>(() => tree["g"].Int).Message);
        Assert.Contains("\"none\"", Assert.Throws<FormatException>(() => tree["none"]["none"].Text).Message);
    }
}
