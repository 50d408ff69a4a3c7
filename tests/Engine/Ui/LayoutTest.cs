using Engine;

namespace Tests;

public class LayoutTest
{
    // Where "it" ends up: left, top, width, height.
    [Theory]
    [InlineData(
        """<Element><Element name="it" at="top right" size="100 50" x="-10" y="20"/></Element>""",
        640,
        20,
        100,
        50
    )]
    [InlineData("""<Element><Element name="it" at="top" h="90"/></Element>""", 0, 0, 750, 90)]
    [InlineData("""<Element><Element name="it" margin="10 20 30 40"/></Element>""", 10, 20, 710, 1274)]
    [InlineData("""<Element><Element name="it" box="140 196 470 560"/></Element>""", 140, 196, 470, 560)]
    [InlineData(
        """<Row gap="10"><Element w="200"/><Element name="it" w="fill"/><Element w="130"/></Row>""",
        210,
        667,
        400,
        0
    )]
    [InlineData(
        """<Row spread="between"><Element size="100"/><Element name="it" size="100" at="top"/><Element size="100"/></Row>""",
        325,
        0,
        100,
        100
    )]
    [InlineData(
        """<Column padding="25" gap="10"><Element h="100"/><Element hidden="yes" h="100"/><Element name="it" h="100"/></Column>""",
        25,
        135,
        700,
        100
    )]
    [InlineData(
        """<Element><Column name="it" at="center" w="600" h="fit" padding="10"><Element h="80"/><Element h="20"/></Column></Element>""",
        75,
        607,
        600,
        120
    )]
    [InlineData(
        """<Grid columns="3" cellsize="100 120" gap="20" rowgap="30" at="top" h="fit"><Element count="4"/><Element name="it"/></Grid>""",
        120,
        150,
        100,
        120
    )]
    [InlineData(
        """<ScrollView><Column h="fit"><Element h="900"/><Element name="it" h="900"/></Column></ScrollView>""",
        0,
        900,
        750,
        900
    )]
    public void Places_are_as_the_layout_says(string xml, float x, float y, float width, float height)
    {
        using var screen = new TestScreen(("Page", xml));
        screen.Show("Page");
        Assert.Empty(screen.Ui.Layouts.Faults);
        Assert.Equal((x, y, width, height), screen.BoxOf("it"));
    }

    [Fact]
    public void A_hidden_page_tells_where_its_widgets_will_be()
    {
        using var screen = new TestScreen(
            ("Page", """<Column padding="0 50 0 0"><Element h="100"/><Element name="it" h="100"/></Column>""")
        );
        var page = screen.Ui.Layouts.Make("Page");
        var it = (Element)page.FindDeep("it")!;
        Assert.Equal(667 - 200, it.Center.Y);
        ((Element)page.Children[0]).Height = 300;
        Assert.Equal(667 - 400, it.Center.Y);
    }

    [Fact]
    public void A_tween_of_the_place_survives_a_larger_parent()
    {
        using var screen = new TestScreen(
            ("Page", """<Element at="center" size="200"><Element name="it" at="right" size="20"/></Element>""")
        );
        var page = screen.Show("Page");
        var it = page.FindShown("it")!;
        it.AnchoredPosition += new System.Numerics.Vector2(5, 0);
        page.Size = new(400, 200);
        screen.World.Step(1 / 60f);
        Assert.Equal((375 + 200 - 20 + 5, 657, 20, 20), screen.BoxOf("it"));
    }

    // Templates are hidden and never laid out before they are copied.
    [Theory]
    [InlineData("""<Column name="list" padding="0 100 0 0"/>""", 275, 100)]
    [InlineData("""<Element name="list" margin="0 0 0 334"/>""", 275, 450)]
    public void A_copy_of_a_hidden_template_looks_like_it(string list, float x, float y)
    {
        using var screen = new TestScreen(
            (
                "Page",
                $"""
                <Element>
                  <Element name="template" hidden="yes" at="center" size="200 100"><Element name="it" at="bottom right" size="20" x="-5"/></Element>
                  {list}
                </Element>
                """
            )
        );
        var page = screen.Show("Page");
        page.FindDeep("template")!.Clone(page.FindDeep("list")).Show();
        screen.World.Step(1 / 60f);
        Assert.Equal((x + 175, y + 80, 20, 20), screen.BoxOf("it"));
    }
}
