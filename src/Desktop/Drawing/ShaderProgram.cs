/*
 * Loads a vertex and a fragment text from the assembly's resources, resolves their marks and
 * includes, and compiles them into one program. Afterwards the Set methods look up a uniform's
 * location by name and write to it. OpenGL writes uniforms to the program in use, so Use has to
 * come before Set and SetTexture.
 */
using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>A program on the graphics card, made from the shader texts in this assembly.</summary>
internal sealed unsafe class ShaderProgram
{
    private readonly uint id;
    private readonly Dictionary<string, int> places = new(StringComparer.Ordinal);

    /// <summary>The marks choose among the variants that the vertex text has.</summary>
    public ShaderProgram(string vertexFile, string fragmentFile, params string[] marks)
    {
        fixed (byte* vertex = ReadText(vertexFile, marks), fragment = ReadText(fragmentFile, marks))
            id = Rlgl.LoadShaderCode((sbyte*)vertex, (sbyte*)fragment);
        // rlgl can answer a failed load with its default shader, so a check for 0 alone would miss
        // it.
        if (id == 0 || id == Rlgl.GetShaderIdDefault())
            throw new InvalidOperationException($"the shader {vertexFile} with {fragmentFile} doesn't compile");
    }

    public void Use() => Rlgl.EnableShader(id);

    public void Set(string name, float value) => Set(name, &value, ShaderUniformDataType.Float);

    public void Set(string name, int value) => Set(name, &value, ShaderUniformDataType.Int);

    public void Set(string name, Vector2 value) => Set(name, &value, ShaderUniformDataType.Vec2);

    public void Set(string name, Vector3 value) => Set(name, &value, ShaderUniformDataType.Vec3);

    public void Set(string name, Vector4 value) => Set(name, &value, ShaderUniformDataType.Vec4);

    public void Set(string name, Matrix4x4 value)
    {
        // The library turns matrices over on their way.
        value = Matrix4x4.Transpose(value);
        Rlgl.SetUniformMatrices(Place(name), &value, 1);
    }

    /// <summary>Binds a texture to one of the card's slots and points the sampler there.</summary>
    public void SetTexture(string name, int slot, uint texture)
    {
        // The slot comes first, because the texture is bound to whichever is active. The sampler
        // then gets the slot's number, not the texture's id.
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
        Set(name, slot);
    }

    private void Set(string name, void* value, ShaderUniformDataType type) =>
        Rlgl.SetUniform(Place(name), value, (int)type, 1);

    private int Place(string name)
    {
        // Locations stay the same once a program is linked, so each name is asked for once. An
        // unknown name gives -1, which is kept too; OpenGL ignores writes there, so a misspelt
        // name raises no error.
        if (places.TryGetValue(name, out var place))
            return place;
        fixed (byte* text = Encoding.ASCII.GetBytes(name + '\0'))
            return places[name] = Rlgl.GetLocationUniform(id, (sbyte*)text);
    }

    /// <summary>
    /// Fills an array's first elements; those beyond the span keep their earlier values.
    /// </summary>
    public void Set(string name, ReadOnlySpan<Vector4> values)
    {
        fixed (Vector4* first = values)
            Rlgl.SetUniform(Place(name), first, (int)ShaderUniformDataType.Vec4, values.Length);
    }

    private static byte[] ReadText(string file, params string[] marks)
    {
        using var stream = typeof(ShaderProgram).Assembly.GetManifestResourceStream(file)!;
        using var reader = new StreamReader(stream);
        var text = reader.ReadToEnd();
        // A define must follow the version line. The match needs a bare line feed, or the mark has
        // no effect.
        foreach (var mark in marks)
            text = text.Replace("#version 330\n", $"#version 330\n#define {mark}\n");
        const string Mark = "//#include ";
        // "//#include standing" is replaced by standing.glsl, whose own includes the inner call
        // has already resolved. The line must end in a line feed, and a text must not include
        // itself. Parts get no marks, since the defines above them hold there too.
        while (text.IndexOf(Mark, StringComparison.Ordinal) is >= 0 and var at)
        {
            var end = text.IndexOf('\n', at);
            var part = Encoding.UTF8.GetString(ReadText($"{text[(at + Mark.Length)..end]}.glsl")).TrimEnd('\0');
            text = string.Concat(text.AsSpan(0, at), part, text.AsSpan(end));
        }
        // The compiler reads up to the zero, which is why included parts have theirs trimmed.
        return Encoding.UTF8.GetBytes(text + '\0');
    }
}
