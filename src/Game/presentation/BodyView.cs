using Engine.Pictures;

namespace Torvane;

/// <summary>The view on whose bones all that somebody wears hangs. It vanishes with all of him when he stands before the lens.</summary>
public static class BodyView
{
    public static ModelView? Find(GameObject somebody)
    {
        foreach (var view in somebody.GetAllInChildren<ModelView>())
        {
            if (view.Bones.Length > 1)
                return view;
        }
        return null;
    }
}
