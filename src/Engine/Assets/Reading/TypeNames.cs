/*
 * Turns class names from documents into types, through an index by short name that the whole
 * process shares. Find and TryFind look there first, and only when nothing fits do they let
 * LearnNew scan the assemblies and then look once more. Learn accepts the engine's assembly and
 * those that refer to it directly, and follows the references of the latter. For an unknown or
 * ambiguous name Find throws with advice, while TryFind returns null.
 */
using System.Reflection;

namespace Engine;

/// <summary>Finds the classes that documents name, among all loaded code that knows the engine.</summary>
internal static class TypeNames
{
    /// <summary>
    /// The key has no namespace, so classes that share a short name share a list.
    /// </summary>
    private static readonly Dictionary<string, List<Type>> byName = [];
    private static readonly HashSet<Assembly> known = [];

    /// <summary>By its short name, or with its namespace where two classes share one.</summary>
    public static Type Find(string name, Type wanted)
    {
        var found = Candidates(name, wanted);
        if (found.Count == 0 && LearnNew())
            found = Candidates(name, wanted);
        if (found.Count == 1)
            return found[0];
        if (found.Count > 1)
            throw new FormatException($"'{name}' may be {string.Join(" or ", found.Select(type => type.FullName))}: write its namespace, too");
        // Suggests only names that have at least one class of the wanted type.
        var near = Spelling.Nearest(name, byName.Where(entry => entry.Value.Any(type => type.IsAssignableTo(wanted))).Select(entry => entry.Key));
        throw new FormatException($"no {Describe(wanted)} is called '{name}'{near}");
    }

    public static Type? TryFind(string name, Type wanted)
    {
        var found = Candidates(name, wanted);
        if (found.Count == 0 && LearnNew())
            found = Candidates(name, wanted);
        return found.Count == 1 ? found[0] : null;
    }

    /// <summary>Every class that can be made and is of this type.</summary>
    public static IEnumerable<Type> All(Type wanted)
    {
        LearnNew();
        return byName.Values.SelectMany(types => types).Where(type => type.IsAssignableTo(wanted)).OrderBy(type => type.FullName, StringComparer.Ordinal);
    }

    private static string Describe(Type wanted) =>
        wanted == typeof(Component) ? "component" : wanted == typeof(Definition) ? "definition class" : wanted.Name;

    private static List<Type> Candidates(string name, Type wanted)
    {
        // "Game.Fire" is looked up as "Fire", and then the full name must be equal; without a dot
        // any namespace will do.
        var dot = name.LastIndexOf('.');
        if (!byName.TryGetValue(name[(dot + 1)..], out var types))
            return [];
        return types.FindAll(type => type.IsAssignableTo(wanted) && (dot < 0 || type.FullName == name));
    }

    private static bool LearnNew()
    {
        var before = known.Count;
        // Starting here reaches referenced assemblies that the runtime hasn't loaded yet, because
        // it loads them on first use.
        if (Assembly.GetEntryAssembly() is { } entry)
            Learn(entry);
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
            Learn(assembly);
        return known.Count > before;
    }

    private static void Learn(Assembly assembly)
    {
        var engine = typeof(TypeNames).Assembly;
        var references = assembly.IsDynamic ? [] : assembly.GetReferencedAssemblies();
        // The assembly is added last, after the test for the engine, so that known holds accepted
        // ones only and its growth tells LearnNew whether there is news. A second visit ends here,
        // too, which stops the recursion.
        if (assembly != engine && !references.Any(reference => reference.Name == engine.GetName().Name) || !known.Add(assembly))
            return;
        foreach (var type in assembly.GetTypes())
        {
            // What remains can be instantiated, structs included. Static classes count as abstract
            // and drop out as well.
            if (type.IsAbstract || type.IsInterface || type.IsGenericTypeDefinition || type.IsEnum || type.Name[0] == '<')
                continue;
            if (!byName.TryGetValue(type.Name, out var types))
                byName.Add(type.Name, types = []);
            types.Add(type);
        }
        if (assembly == engine)
            return; // what it stands on doesn't know it
        foreach (var reference in references)
        {
            if (reference.Name?.StartsWith("System") != true)
                Learn(Assembly.Load(reference));
        }
    }
}
