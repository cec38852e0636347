/*
 * Checks which panels stay visible when others open, using small templates in place of the game's
 * own. The constructor writes them to the data folder and opens it as the assets before each test,
 * and Open then instantiates one by its file name. The tests compare visibility, opacity and
 * canvas order afterwards.
 */
using Brevant;
using Engine.Widgets;

namespace Screens;

public class PanelAccessTests : GameTest
{
    public PanelAccessTests()
    {
        var folder = Engine.Storage.AppFolders.Data;
        Directory.CreateDirectory(folder);
        File.WriteAllText(Path.Combine(folder, "Side.txt"), "template\n+ UIBase\n+ PanelAccess\n  place: Side");
        File.WriteAllText(Path.Combine(folder, "Menu.txt"), "template\n+ UIBase\n+ PanelAccess");
        File.WriteAllText(Path.Combine(folder, "Place.txt"), "template\nsize: 100 100\n+ UIBase\n+ PanelAccess\n+ MakesWay");
        File.WriteAllText(Path.Combine(folder, "Middle.txt"), "template\n+ UIBase\n+ PanelAccess\n  place: Middle");
        File.WriteAllText(Path.Combine(folder, "High.txt"), "template\n+ Canvas\n  order: 30\n+ UIBase\n+ PanelAccess");
        File.WriteAllText(Path.Combine(folder, "Low.txt"), "template\n+ Canvas\n  order: 22\n+ UIBase\n+ PanelAccess");
        Assets.Open(folder);
    }

    [Fact]
    public void APanelThatMakesRoomTakesItsOwnMenusAlong()
    {
        UIBase[] menus = [Open("Menu"), Open("Menu")];
        var bag = Open("Side");
        // Ties the menus to the bag: whatever hides the bag hides them too. The second Side panel
        // below does so by taking the bag's place.
        foreach (var menu in menus)
            bag.onHide.Add(menu.Hide);
        var character = Open("Side");
        Assert.True(character.IsVisible());
        Assert.All([bag, .. menus], panel => Assert.False(panel.IsVisible()));
        // Closes the character panel. The second call finds nothing left, which shows that the
        // hidden panels no longer count as open.
        Assert.True(PanelAccess.CloseNewest());
        Assert.False(PanelAccess.CloseNewest());
    }

    [Fact]
    public void APanelOnlyMakesWayForNewerOnes()
    {
        var advice = Open("Place");
        var group = advice.Get<WidgetGroup>()!;
        Step();
        Assert.Equal(1, group.Opacity);
        var menu = Open("Place");
        Step();
        // The older panel fades to 0 while the newer one keeps 1; once the newer is hidden, the
        // older returns.
        Assert.Equal((0, 1), (group.Opacity, menu.Get<WidgetGroup>()!.Opacity));
        menu.Hide();
        Step();
        Assert.Equal(1, group.Opacity);
    }

    [Fact]
    public void WhatIsOpenedNeverOpensUnderSomethingElse()
    {
        Open("High");
        var low = Open("Low");
        // Its template says 22, but it is raised to the 30 of the panel already open.
        Assert.Equal(30, low.Get<Canvas>()!.Order);
        var side = Open("Side");
        var middle = Open("Middle");
        // Middle and Side exclude each other, whichever comes first: here Middle hides Side, and
        // below a new Side hides Middle.
        Assert.Equal((false, true), (side.IsVisible(), middle.IsVisible()));
        Open("Side");
        Assert.False(middle.IsVisible());
    }

    private static UIBase Open(string name) => Assets.Instantiate(name)!.Get<UIBase>()!;
}
