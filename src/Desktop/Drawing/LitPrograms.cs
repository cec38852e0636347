/*
 * Holds the shader programs for one time of day, one for each kind of surface that is lit in its
 * own way. Making an instance constructs them all, and the constructor's word goes last into each,
 * so two instances differ in nothing else. The first two arguments are the vertex and the fragment
 * stage, and the words after them pick the variant. Many kinds can therefore share a pair of
 * stages.
 */
namespace Desktop.Drawing;

/// <summary>
/// Everything that light falls on has its program. There is a set for the day and one for the night, so that by day
/// nothing is worked out that only moon and fires need.
/// </summary>
internal sealed class LitPrograms(string hours)
{
    /// <summary>
    /// With world.vert goes either THING or PLANT, never both; the other words are added to that
    /// one.
    /// </summary>
    public readonly ShaderProgram Stiff = new("world.vert", "world.frag", "THING", "FOOT", hours);
    public readonly ShaderProgram Bending = new("world.vert", "world.frag", "THING", "BEND", "FOOT", hours);
    public readonly ShaderProgram Translucent = new("world.vert", "world.frag", "THING", "BEND", "SOFT", hours);
    public readonly ShaderProgram Dissolving = new("world.vert", "world.frag", "THING", "BEND", "DISSOLVE", hours);
    public readonly ShaderProgram Fading = new("world.vert", "world.frag", "THING", "BEND", "FADE", "STONE", hours);
    public readonly ShaderProgram Plants = new("world.vert", "world.frag", "PLANT", hours);
    public readonly ShaderProgram Twigs = new("world.vert", "world.frag", "PLANT", "TWIGS", "FADE", hours);
    public readonly ShaderProgram PlantsBeside = new("world.vert", "world.frag", "PLANT", "VEIL", "FADE", hours);
    public readonly ShaderProgram StiffStones = new("world.vert", "world.frag", "THING", "STONE", hours);
    public readonly ShaderProgram ScatteredStones = new("world.vert", "world.frag", "PLANT", "STONE", "FADE", hours);
    public readonly ShaderProgram Ground = new("world.vert", "world.frag", "THING", "GROUND", hours);
    public readonly ShaderProgram Mountains = new("mountain.vert", "mountain.frag", hours);
    /// <summary>
    /// Grass, heath, flowers and strewn things end in the same grass.frag, so a change there shows
    /// in all four, while flowers.vert and strewn.vert place their corners in their own way.
    /// </summary>
    public readonly ShaderProgram Grass = new("grass.vert", "grass.frag", "GRASS", hours);
    public readonly ShaderProgram Heath = new("grass.vert", "grass.frag", "GRASS", "HEATH", hours);
    public readonly ShaderProgram Flowers = new("flowers.vert", "grass.frag", "GRASS", "FLOWERS", hours);
    public readonly ShaderProgram Strewn = new("strewn.vert", "grass.frag", "GRASS", "STREWN", hours);
    public readonly ShaderProgram Water = new("world.vert", "water.frag", "THING", hours);
    public readonly ShaderProgram Whirl = new("world.vert", "whirl.frag", "THING", "DISSOLVE", hours);
    public readonly ShaderProgram Fire = new("fire.vert", "fire.frag", hours);
    public readonly ShaderProgram Pictured = new("world.vert", "picture.frag", "THING", "DISSOLVE", hours);
    public readonly ShaderProgram Marks = new("mark.vert", "mark.frag", hours);
    public readonly ShaderProgram Sky = new("sky.vert", "sky.frag", hours);
}
