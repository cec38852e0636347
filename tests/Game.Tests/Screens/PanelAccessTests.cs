using Brevant;

namespace Screens;

public class PanelAccessTests : GameTest
{
    public PanelAccessTests()
    {
        var folder = Engine.Storage.AppFolders.Data;
        Directory.CreateDirectory(folder);
        File.WriteAllText(Path.Combine(folder, "Side.txt"), "template\n+ UIBase\n+ PanelAccess\n  place: Side");
        File.WriteAllText(Path.Combine(folder, "Menu.txt"), "template\n+ UIBase\n+ PanelAccess");
        Assets.Open(folder);
    }

    [Fact]
    public void APanelThatMakesRoomTakesItsOwnMenusAlong()
    {
        UIBase[] menus = [Open("Menu"), Open("Menu")];
        var bag = Open("Side");
        foreach (var menu in menus)
            bag.onHide.Add(menu.Hide);
        var character = Open("Side");
        Assert.True(character.IsVisible());
        Assert.All([bag, .. menus], panel => Assert.False(panel.IsVisible()));
        Assert.True(PanelAccess.CloseNewest());
        Assert.False(PanelAccess.CloseNewest());
    }

    private static UIBase Open(string name) => Assets.Instantiate(name)!.Get<UIBase>()!;
}
