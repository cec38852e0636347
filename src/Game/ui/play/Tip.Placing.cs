using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// It stands right beside its thing, and never on that or on the hero: above what stands in a bar or has little to say, else at the side where
/// the world is. Only where its panel ends nearby does it stand outside, and covers nothing.
/// </summary>
public sealed partial class Tip
{
    private const float Gap = 8;
    private const float Low = 100;
    private const float OverHotkeys = 124; // where panels end
    private const float Highest = 76; // over the weapons and the hints above them
    private const float Step = 4;
    private const float Near = 160; // from its thing to the end of a panel
    private const float AsBadAsWords = 60; // to be so far from its thing
    private const int UnderPointer = 3; // as bad as to hide so many words
    private const float Sway = 12; // he never stands quite still
    private const int ShortSign = 2; // like the number on a slot

    private enum Side { Above, Outwards, Inwards, Below }

    // Chosen once: it would jump about while he moves.
    private Side side;

    private Rectangle toldAt;

    private static float Scale => Canvas.ScreenScale;

    private bool IsInPanel => FindPanel(FindFace(owner!)).WorldRect.Height > Low * Scale || owner is WayTip; // above that stand the hero's own bars

    private void Place()
    {
        var rect = (RectTransform)Transform;
        var size = rect.Size * Scale;
        var gap = Gap * Scale;
        var (thing, panel) = (FindFace(owner!).WorldRect, FindPanel(FindFace(owner!)).WorldRect);
        toldAt = thing;
        var (x, y) = IsInPanel ? FindPlaceInPanel(side, thing, panel, size, gap) : FindPlaceAtBar(thing, panel, size, gap);
        x = Math.Clamp(x, gap, Math.Max(gap, Screen.Width - size.X - gap));
        y = Math.Clamp(y, gap, Math.Max(gap, Screen.Height - size.Y - gap));
        Transform.Position = new Vector3(x + size.X * rect.Pivot.X, y + size.Y * rect.Pivot.Y, 0);
    }

    // A few words about a button stand above it, unless that hides what one reads. Below it is the pointer.
    private Side FindSide()
    {
        var face = FindFace(owner!);
        var panel = FindPanel(face);
        if (!IsOfButton || !IsInPanel || owner!.GameObject.GetInParent<PanelAccess>() is null) // else it would push signs in the world away
            return Side.Outwards;
        var size = ((RectTransform)Transform).Size * Scale;
        var read = panel.GameObject.GetAllInChildren<Label>().Where(label => label.LetterCount > ShortSign && !label.Transform.IsWithin(face)).Select(FindWords).ToArray();
        return Enum.GetValues<Side>().MinBy(FindHarm);

        float FindHarm(Side wanted)
        {
            var thing = face.WorldRect;
            var (x, y) = FindPlaceInPanel(wanted, thing, panel.WorldRect, size, Gap * Scale);
            var place = new Rectangle(x, y, size.X, size.Y);
            var away = Math.Max(0, Math.Max(thing.X - place.Right, place.X - thing.Right));
            return read.Count(words => Meets(words, place)) + (wanted == Side.Below ? UnderPointer : 0) + away / (AsBadAsWords * Scale) + (IsOnScreen(place) ? 0 : read.Length + 1);
        }
    }

    private (float X, float Y) FindPlaceInPanel(Side wanted, Rectangle thing, Rectangle panel, Vector2 size, float gap)
    {
        if (wanted is Side.Above or Side.Below)
        {
            var x = Math.Clamp(thing.Centre.X - size.X / 2, panel.X + gap, Math.Max(panel.X + gap, panel.Right - gap - size.X));
            return (x, wanted == Side.Above ? thing.Top + gap : thing.Y - gap - size.Y);
        }
        var y = Math.Max(size.Y > Low * Scale ? thing.Top - size.Y : thing.Centre.Y - size.Y / 2, OverHotkeys * Scale);
        var place = new Rectangle(0, Math.Min(y, Screen.Height - size.Y - gap), size.X, size.Y);
        var (left, right) = (thing.X - gap - size.X, thing.Right + gap);
        var (leftOutside, rightOutside) = (panel.X - gap - size.X, panel.Right + gap);
        var isLeft = leftOutside > 0 == (wanted == Side.Outwards);
        var isNear = isLeft ? thing.X - panel.X < Near * Scale : panel.Right - thing.Right < Near * Scale;
        var outside = isLeft ? leftOutside : rightOutside;
        foreach (var x in (ReadOnlySpan<float>)[isNear ? outside : isLeft ? left : right, isLeft ? left : right, isLeft ? right : left])
        {
            if (IsOnScreen(place with { X = x }) && !HidesHero(place with { X = x }, Sway))
                return (x, place.Y);
        }
        // Whole rows leave no room beside them, so it stands beyond him.
        var hero = SeenBodies.HeroFigure;
        if (hero.Width <= 0)
            return (outside, place.Y);
        var before = hero.X - gap - Sway * Scale - size.X;
        return (isLeft && !Meets(thing, place with { X = before }) ? before : hero.Right + gap + Sway * Scale, place.Y);
    }

    // Above a bar or below one at the top.
    private (float X, float Y) FindPlaceAtBar(Rectangle thing, Rectangle panel, Vector2 size, float gap)
    {
        var place = new Rectangle(thing.Centre.X - size.X / 2, panel.Top + gap, size.X, size.Y);
        if (place.Top + gap > Screen.Height)
            return StandBelow(thing, place with { X = Math.Min(place.X, panel.Right - size.X), Y = panel.Y - gap - size.Y }, gap); // not on the map beside it
        place = place with { X = KeepOffPanels(place with { X = Math.Clamp(place.X, gap, Math.Max(gap, Screen.Width - size.X - gap)) }, gap) };
        return (place.X, RaiseOver(place));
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

    // A wide one would lie on the end of the next bar, too.
    private static float RaiseOver(Rectangle place)
    {
        for (var raised = 0f; raised <= Highest; raised += Step)
        {
            var y = place.Y + raised * Scale;
            if (!CoversNames.IsAnyOver(place with { Y = y }, isForTip: true))
                return y;
        }
        return place.Y;
    }

    // Above the hotkeys ends whatever is open: its buttons would lie under the tip.
    private float KeepOffPanels(Rectangle place, float gap)
    {
        var step = gap * 2;
        for (var aside = 0f; aside < Screen.Width; aside += step)
        {
            foreach (var x in (ReadOnlySpan<float>)[place.X - aside, place.X + aside])
            {
                if (x >= gap && x + place.Width + gap <= Screen.Width && !PanelAccess.IsTaken(place with { X = x }, null) && !HidesHero(place with { X = x }, Sway))
                    return x;
            }
        }
        return place.X;
    }

    // Or left of all the buttons, if something stands there.
    private (float X, float Y) StandBelow(Rectangle thing, Rectangle place, float gap)
    {
        var left = thing.X;
        var buttons = FindPanel(FindFace(owner!));
        foreach (var other in buttons.Children)
        {
            if (other is RectTransform { GameObject.ActiveInHierarchy: true } button)
                left = Math.Min(left, button.WorldRect.X);
        }
        var beside = place with { X = left - gap - place.Width, Y = thing.Centre.Y - place.Height / 2 };
        return CoversNames.IsAnyOver(place) && !CoversNames.IsAnyOver(beside) ? (beside.X, beside.Y) : (place.X, place.Y);
    }

    // A few words between him and the hotkeys don't.
    private bool HidesHero(Rectangle place, float sway)
    {
        var hero = SeenBodies.HeroFigure;
        return hero.Height > 0 && (place.Height > Low * Scale || IsInPanel)
            && Meets(hero with { X = hero.X - sway * Scale, Width = hero.Width + sway * 2 * Scale }, place);
    }

    private static bool IsOnScreen(Rectangle place) => place.X >= 0 && place.Right <= Screen.Width && place.Y >= 0 && place.Top <= Screen.Height;

    private static bool Meets(Rectangle one, Rectangle other) => one.Meet(other) is { Width: > 0, Height: > 0 };

    private static Rectangle FindWords(Label label)
    {
        var place = label.Rect.WorldRect;
        var width = Math.Min(place.Width, label.ShownWidth * Scale);
        var height = Math.Min(place.Height, label.PreferredHeight * Scale);
        return new(place.X + (place.Width - width) * label.Alignment.X, place.Y + (place.Height - height) * label.Alignment.Y, width, height);
    }
}
