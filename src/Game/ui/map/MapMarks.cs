using Engine.Pictures;
using Engine.Widgets;

namespace Brevant;

/// <summary>Finds what lies on the picture of a map, for whatever has to stand beside it.</summary>
internal static class MapMarks
{
    /// <summary>All that is drawn there, from the middle of the picture.</summary>
    public static void AddPlaces(RectTransform[] marks, List<Rectangle> places)
    {
        foreach (var mark in marks)
            AddPlaces(mark, default, places);
    }

    private static void AddPlaces(RectTransform mark, Vector2 origin, List<Rectangle> places)
    {
        if (!mark.GameObject.ActiveSelf)
            return;
        var at = origin + new Vector2(mark.LocalPosition.X, mark.LocalPosition.Y);
        if (mark.GameObject.Get<Graphic>() is not null)
        {
            var own = mark.Rect;
            places.Add(own with { X = own.X + at.X, Y = own.Y + at.Y });
            return;
        }
        for (var i = 0; i < mark.ChildCount; i++)
            AddPlaces((RectTransform)mark.Children[i], at, places);
    }
}
