using Engine.Devices;
using Engine.Widgets;

namespace Brevant;

/// <summary>What <see cref="TipPlace"/> has to know about the screen.</summary>
public sealed partial class Tip
{
    private const float Gap = 8;
    private const float Margin = 16; // as of all that stands at an edge
    private const float Sway = 12; // he never stands quite still
    private const float Bars = 80; // at the foot of the screen
    private const float Boots = 0.15f; // of him; a few words before them hide nothing
    private const int ShortSign = 2; // like the number on a slot

    // How much farther away it rather stands than to hide that.
    private const float WayForWords = 60; // or for a slot
    private const float WayForPointer = 180;
    private const float WayForPlate = 200;
    private const float WayForSpareFact = 80; // it is rather left out
    private const float WayForPanel = 2000;
    private const float WayForHotkeys = 2500;
    private const float WayForBench = 3500; // besides: one works there, and only looks things up in the bag
    private const float WayForHero = 6000;
    private const float WayForThing = 20000;

    private static readonly List<RectTransform> panels = [];

    // The hero is the first of them.
    private readonly List<(Rectangle Place, float Way)> around = [];

    private Rectangle toldAt;
    private Rectangle? bench; // or a shop
    private Vector2 heroAt;
    private Rectangle told; // below him

    private static float Scale => Canvas.ScreenScale;

    // Keys make way for tips, sentences don't.
    private static Rectangle Line => RefusalPlace.IsRead ? BelowHero.Words : default;

    private Rectangle Hero
    {
        get
        {
            var (hero, sway) = (SeenBodies.HeroFigure, Sway * Scale);
            var boots = words.ActiveSelf ? hero.Height * Boots : 0;
            return hero.Height <= 0 ? default : new(hero.X - sway, hero.Y + boots, hero.Width + sway * 2, hero.Height - boots);
        }
    }

    /// <summary>What one can do without is left out where there is no room for it.</summary>
    private void PlaceWithFacts()
    {
        var (best, least, left) = (0, float.PositiveInfinity, 0);
        for (; left <= itemFacts.Spare && left * WayForSpareFact * Scale < least; left++)
        {
            var hidden = PlaceWithout(left) + left * WayForSpareFact * Scale;
            if (hidden < least)
                (best, least) = (left, hidden);
        }
        if (best != left - 1)
            PlaceWithout(best);
    }

    private float PlaceWithout(int left)
    {
        itemFacts.Settle(left);
        LayoutQueue.Run(); // it has to know how large it is
        return Place();
    }

    /// <returns>What it hides there.</returns>
    private float Place()
    {
        var rect = (RectTransform)Transform;
        var size = rect.Size * Scale;
        var (face, margin) = (FindFace(owner!), Margin * Scale);
        if (around.Count == 0 || face.WorldRect != toldAt || PanelAccess.OthersPlace != bench || Line != told)
            LookAround(face);
        around[0] = (Hero, WayForHero * Scale);
        heroAt = Hero.Centre;
        var room = new Rectangle(margin, margin, Screen.Width - margin * 2, Screen.Height - margin * 2);
        var (place, hidden) = TipPlace.Find(size, toldAt, FindPanel(face).WorldRect, room, Gap * Scale, around);
        Transform.Position = new Vector3(place.X + size.X * rect.Pivot.X, place.Y + size.Y * rect.Pivot.Y, 0);
        return hidden;
    }

    private void LookAround(RectTransform face)
    {
        toldAt = face.WorldRect;
        around.Clear();
        around.Add(default);
        Add(toldAt, WayForThing);
        Add(new(toldAt.X, toldAt.Y - Gap * 3 * Scale, toldAt.Width, Gap * 3 * Scale), WayForPointer);
        var own = FindPanel(face);
        if (own != face && own.GameObject.Get<TipArea>() is not null)
            Add(own.WorldRect, WayForPanel);
        Add(new(0, 0, Screen.Width, Bars * Scale), WayForHotkeys);
        CoversNames.AddForTip(plate => Add(plate, WayForPlate));
        told = Line;
        Add(told, WayForPanel);
        bench = PanelAccess.OthersPlace;
        if (bench is { } work && work != own.WorldRect)
            Add(work, WayForBench);
        panels.Clear();
        PanelAccess.AddOpen(panels, withCards: words.ActiveSelf);
        foreach (var panel in panels)
        {
            // What tells everything about a thing is as large as half a bag, and a story hides the rows around it.
            if (!words.ActiveSelf || owner is StoryTip)
                Add(panel.WorldRect, WayForPanel);
            foreach (var label in panel.GameObject.GetAllInChildren<Label>())
            {
                if (label.LetterCount > ShortSign && !label.Transform.IsWithin(face))
                    Add(FindWords(label), WayForWords);
            }
            foreach (var slot in panel.GameObject.GetAllInChildren<Torvane.UICharacterItem>())
                Add(((RectTransform)slot.Transform).WorldRect, WayForWords);
        }

        void Add(Rectangle place, float way) => around.Add((place, way * Scale));
    }

    // The nearest thing around it that looks like a panel.
    private static RectTransform FindPanel(Transform at)
    {
        for (var above = at; above is not null; above = above.Parent)
        {
            if (above.GameObject.Get<PanelAccess>() is not null || above.GameObject.Get<TipArea>() is not null)
                return (RectTransform)above;
        }
        return (RectTransform)at;
    }

    private static Rectangle FindWords(Label label)
    {
        var place = label.Rect.WorldRect;
        var width = Math.Min(place.Width, label.ShownWidth * Scale);
        var height = Math.Min(place.Height, label.PreferredHeight * Scale);
        return new(place.X + (place.Width - width) * label.Alignment.X, place.Y + (place.Height - height) * label.Alignment.Y, width, height);
    }
}
