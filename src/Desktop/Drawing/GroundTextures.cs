/*
 * Gives each ground texture a fixed slot and passes it to shader programs along with the numbers
 * needed to read it. Set serves the ground itself, SetAround whatever stands on it, while
 * SetHeights and SetGrain can also be called alone. The textures of a map come from the shared
 * buffers by lookup on each call; the five repeating ones are made once with this object and
 * shared by all programs.
 */
using System.Numerics;
using Engine.Pictures;
using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>Lets shaders look up a map of the ground, and the grain that breaks its colours up near the eye.</summary>
internal sealed class GroundTextures(TextureBuffers textures)
{
    // The first two belong to the things in the world and to their shadows.
    private const int ColourSlot = 2;
    private const int HeightSlot = 3;
    private const int GrainSlot = 4;
    private const int TurfSlot = 5;

    private const int CrustSlot = 6;
    private const int TrackSlot = 7;

    private const int ContactSlot = 8;

    private const int StoneSlot = 9;

    private const int ChippedSlot = 10;

    /// <summary>
    /// The highest slot taken here; it has to move along when another slot is added.
    /// </summary>
    public const int LastSlot = ChippedSlot;

    private readonly RepeatingTexture grain = Grain.Make();
    private readonly RepeatingTexture turf = Turf.Make();
    private readonly RepeatingTexture crust = Crust.Make();
    private readonly RepeatingTexture stone = BrokenStone.Make();
    private readonly RepeatingTexture chipped = ChippedStone.Make();

    public void Set(ShaderProgram program, GroundMap map)
    {
        program.Set("turf", new Vector3(map.Terrain.turf, map.GrassDistance, map.GrassShare));
        // Flags go over as floats, 1 for yes and 0 for no.
        program.Set("hasBurnt", map.HasBurntLand ? 1f : 0);
        SetColours(program, map);
        SetHeights(program, map);
        SetGrain(program);
        program.SetTexture("strokes", TurfSlot, turf.Id);
        program.SetTexture("crust", CrustSlot, crust.Id);
        SetStone(program);
    }

    /// <summary>For stones, which lie in it.</summary>
    public void SetAround(ShaderProgram program, GroundMap? map)
    {
        // Comes before the null check, because broken faces are needed with or without a map.
        SetStone(program);
        // With 0 the colours, heights and tracks keep whatever the program had before, so a shader
        // has to check this first.
        program.Set("hasGround", map is null ? 0f : 1);
        if (map is null)
            return;
        SetColours(program, map);
        SetHeights(program, map);
    }

    public void SetHeights(ShaderProgram program, GroundMap map)
    {
        program.Set("groundArea", map.Area);
        program.Set("groundRise", new Vector3(map.HeightRange, map.Terrain.step));
        // The slot is made current before the lookup for the same reason as in SetColours: a copy
        // of changed heights would otherwise replace the texture bound to another slot.
        Rlgl.ActiveTextureSlot(HeightSlot);
        program.SetTexture("groundHeights", HeightSlot, textures.Find(map.Heights));
    }

    private void SetColours(ShaderProgram program, GroundMap map)
    {
        // Textures that have changed are bound to the current slot while they are copied.
        Rlgl.ActiveTextureSlot(ColourSlot);
        program.SetTexture("groundColours", ColourSlot, textures.Find(map.Colours));
        Rlgl.ActiveTextureSlot(TrackSlot);
        program.SetTexture("groundTracks", TrackSlot, textures.Find(map.Tracks));
        Rlgl.ActiveTextureSlot(ContactSlot);
        program.SetTexture("groundContacts", ContactSlot, textures.Find(map.Contacts));
    }

    public void SetGrain(ShaderProgram program) => program.SetTexture("grain", GrainSlot, grain.Id);

    private void SetStone(ShaderProgram program)
    {
        // Addressed by a ready id with no lookup that could copy, so no slot needs to be made
        // current beforehand.
        program.SetTexture("brokenStone", StoneSlot, stone.Id);
        program.SetTexture("chippedStone", ChippedSlot, chipped.Id);
    }
}
