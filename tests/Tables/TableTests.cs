using Tables;

namespace Tests;

public class TableTests
{
    sealed class Thing : IRow<Thing>
    {
        public int id;
        public string name = "";
        public List<AwardClassInfo> price = [];
        public List<int> parts = [];
        public float weight;

        public static Thing Parse(Cells c) =>
            new()
            {
                id = c.Int(),
                name = c.Text(),
                price = c.AwardsOrNone(),
                parts = c.IntsOrNone(),
                weight = c.Hundredths(),
            };
    }

    sealed class Things : AbstractConfig<Thing>
    {
        public override int KeyOf(Thing row) => row.id;
    }

    static Things Read(string text)
    {
        var table = new Things();
        table.resetData(new Sheet("Things.tsv", text));
        return table;
    }

    [Fact]
    public void Rows_are_found_by_key_and_the_last_of_two_counts()
    {
        var things = Read("# id\tname\n3\tlamp\\noil\t7,2/8,5\t1//2/\t150\r\n\n1\trope\t0\t0\t-5\n3\tcoat\t\t\t0\n");

        Assert.Equal("coat", things.GetInfo(3)!.name);
        Assert.Null(things.GetInfo(2));
        Assert.Equal([3, 1], things.Rows.Select(row => row.id));

        var lamp = things.lists[0];
        Assert.Equal("lamp\noil", lamp.name);
        Assert.Equal([(7, 2), (8, 5)], lamp.price.Select(price => (price.itemId, price.number)));
        Assert.Equal([1, 2], lamp.parts);
        Assert.Equal(1.5f, lamp.weight);
        Assert.Empty(things.lists[1].price);
        Assert.Empty(things.lists[1].parts);
        Assert.Equal("Things.tsv, line 4", things.PlaceOf(things.lists[1]));
    }

    [Theory]
    [InlineData("1\trope\t0\t0\t5\n2\tcoat\t0\tx\t5", "Things.tsv, line 2, cell 3: \"x\" is no whole number")]
    [InlineData("1\trope\t7,2/8\t0\t5", "Things.tsv, line 1, cell 2: missing")]
    [InlineData("# note\n1\trope\t0\t0", "Things.tsv, line 2, cell 4: missing")]
    [InlineData("1\trope\t0\t0\t0.99", "Things.tsv, line 1, cell 4: \"0.99\" is no whole number")]
    public void A_broken_cell_is_named(string text, string fault) =>
        Assert.Equal(fault, Assert.Throws<TableException>(() => Read(text)).Message);

    [Fact]
    public void A_look_up_allocates_nothing()
    {
        var things = Read("1\trope\t0\t0\t5");
        things.GetInfo(1);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++)
            things.GetInfo(i);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Fact]
    public void Lists_in_texts_leave_out_empty_parts()
    {
        Assert.Empty(Common.ParseCommaStringToInt("", ','));
        Assert.Equal([1, 2], Common.ParseCommaStringToInt("1,,2", ','));
        Assert.Equal([1.5f], Common.ParseCommaStringToFloat("1.5;", ';'));
        Assert.Equal(
            [
                [1, 2],
                [3],
            ],
            Common.ParseMoreCommonString("1,2/3", '/', ',')
        );
        Assert.Equal(
            [(7, 2), (8, 5)],
            AwardClassInfo.ParseAwardClassInfo(["7,2", "8,5"]).Select(award => (award.itemId, award.number))
        );
    }
}
