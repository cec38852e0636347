/*
 * Applies the listed pairs of layers to the physics once, at creation; nothing here takes them
 * back when the component goes.
 */
using Engine.Space;

namespace UtilsComponents;

/// <summary>Lets things on two layers pass through each other.</summary>
public partial class CollisionIgnore : Component
{
    public CollisionIgnoreOption[] ignoreOptions = [];

    protected override void OnCreated()
    {
        foreach (var option in ignoreOptions)
            Physics.IgnoreLayers(option.layer1, option.layer2, option.ignore);
    }

    public partial struct CollisionIgnoreOption
    {
        public int layer1;
        public int layer2;
        /// <summary>
        /// False lets the two layers collide.
        /// </summary>
        public bool ignore;
    }
}
