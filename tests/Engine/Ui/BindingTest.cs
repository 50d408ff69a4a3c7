using Engine;

namespace Tests;

public class ShelfDlg : Component
{
    public Label titleText;
    public List<ShelfCell> cells;
    public ShelfCell cell;
    public int shelf;
    public ShelfPlace place = new();

    [NonSerialized]
    public string said = "";

    void Btn_OnPickClick(int which) => said += which;

    void Btn_OnCloseClick() => said += "closed";
}

public class ShelfPlace
{
    public int floor;
}

public class ShelfCell : Component
{
    public Label nameText;
    public Button button;
}

public class BindingTest
{
    const string Cell =
        """<Element size="100"><Label name="nameText"/><Button name="button" click="{click|Btn_OnCloseClick}"/></Element>""";
    const string Dialog = """
        <Frame shelf="4" place.floor="2">
          <Label name="titleText" text="Shelf"/>
          <Row name="cells" cell="ShelfCell" cells="3"/>
          <ShelfCell name="cell" hidden="yes"/>
          <Button name="pick" size="80" click="Btn_OnPickClick(7)"/>
        </Frame>
        """;
    const string Frame =
        """<Element><Column><Slot/><Button name="close" size="80" click="Btn_OnCloseClick"/></Column></Element>""";

    [Fact]
    public void Fields_lists_cells_and_handlers_find_each_other()
    {
        using var screen = new TestScreen(("ShelfDlg", Dialog), ("Frame", Frame), ("ShelfCell", Cell));
        var dialog = screen.Show("ShelfDlg").Get<ShelfDlg>()!;
        Assert.Empty(screen.Ui.Layouts.Faults);
        Assert.Equal(("Shelf", 3, 4, 2), (dialog.titleText.Text, dialog.cells.Count, dialog.shelf, dialog.place.floor));
        Assert.True(screen.Ui.Click("pick"));
        Assert.True(screen.Ui.Click("close"));
        Assert.Equal("7closed", dialog.said);
    }

    [Fact]
    public void A_copied_cell_has_widgets_of_its_own()
    {
        using var screen = new TestScreen(("ShelfDlg", Dialog), ("Frame", Frame), ("ShelfCell", Cell));
        var dialog = screen.Show("ShelfDlg").Get<ShelfDlg>()!;
        var copy = dialog.cell.Object.Clone(dialog.Object).Get<ShelfCell>()!;
        copy.nameText.Text = "copy";
        Assert.NotSame(dialog.cell.nameText, copy.nameText);
        Assert.Equal("", dialog.cell.nameText.Text);
        copy.button.Press();
        Assert.Equal("closed", dialog.said);
    }

    // Each fault is one line that names file and line; the screen opens all the same.
    [Theory]
    [InlineData(
        """name="titleText" """,
        """name="titelText" """,
        "ShelfDlg.xml:2: ShelfDlg has no public field titelText"
    )]
    [InlineData(
        """<Label name="titleText" text="Shelf"/>""",
        "",
        "ShelfDlg.xml:1: no widget is called titleText, which ShelfDlg uses"
    )]
    [InlineData("<Label name=", "<Row name=", "ShelfDlg.xml:2: titleText is a Row, ShelfDlg needs a Label")]
    [InlineData("OnPickClick(7)", "OnPikcClick(7)", "ShelfDlg.xml:5: no class above has a method Btn_OnPikcClick")]
    [InlineData("OnPickClick(7)", "OnPickClick(x)", "ShelfDlg.xml:5: Btn_OnPickClick cannot take x")]
    [InlineData(
        "OnPickClick(7)",
        "OnPickClick",
        "ShelfDlg.xml:5: Btn_OnPickClick wants a Int32: write Btn_OnPickClick(...)"
    )]
    [InlineData("text=\"Shelf\"", "txet=\"Shelf\"", "ShelfDlg.xml:2: Label knows no \"txet\"")]
    [InlineData("<Label ", "<Lable ", "ShelfDlg.xml:2: neither a widget nor a layout is called Lable")]
    [InlineData("cell=\"ShelfCell\"", "cell=\"ShelfCel\"", "ShelfDlg.xml:3: no layout ShelfCel")]
    [InlineData("size=\"80\" click", "skin=\"plaet\" click", "ShelfDlg.xml:5: no skin \"plaet\"")]
    [InlineData("</Frame>", "</Frmae>", "ShelfDlg.xml:6: ")]
    public void A_fault_names_file_and_line(string right, string wrong, string line)
    {
        using var screen = new TestScreen(
            ("ShelfDlg", Dialog.Replace(right, wrong)),
            ("Frame", Frame),
            ("ShelfCell", Cell)
        );
        screen.Show("ShelfDlg");
        Assert.Contains(screen.Ui.Layouts.Faults, fault => fault.StartsWith(line));
    }
}
