using System.Collections.Immutable;
using System.Reflection;
using System.Reflection.Emit;
using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;
using Engine;

namespace Client.Checks;

/// <summary>Which fields the program's own code reads, and which texts stand in it, as its compiled methods tell.</summary>
internal sealed class CodeReads
{
    private const int ShortGetter = 12; // bytes: this, the field, perhaps a comparison

    private static readonly Dictionary<int, OperandType> operands = typeof(OpCodes)
        .GetFields(BindingFlags.Public | BindingFlags.Static)
        .Select(field => (OpCode)field.GetValue(null)!)
        .ToDictionary(code => (int)(ushort)code.Value, code => code.OperandType);

    private static readonly HashSet<int> loads =
        [.. new[] { OpCodes.Ldfld, OpCodes.Ldflda, OpCodes.Ldsfld, OpCodes.Ldsflda }.Select(code => (int)(ushort)code.Value)];
    private static readonly HashSet<int> calls =
        [.. new[] { OpCodes.Call, OpCodes.Callvirt, OpCodes.Ldftn, OpCodes.Ldvirtftn }.Select(code => (int)(ushort)code.Value)];

    // By declaring type and name, because a reference to a generic type has no definition to compare with.
    private readonly HashSet<(string Type, string Field)> read = [];
    private readonly Dictionary<(string Type, string Field), HashSet<string>> readByGetters = [];
    private readonly HashSet<string> called = [];
    private readonly HashSet<string> texts = [];

    private CodeReads()
    {
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies().Where(assembly => !assembly.IsDynamic && IsOurs(assembly)))
        {
            using var file = new PEReader(File.OpenRead(assembly.Location));
            var metadata = file.GetMetadataReader();
            foreach (var handle in metadata.MethodDefinitions)
            {
                var method = metadata.GetMethodDefinition(handle);
                if (method.RelativeVirtualAddress != 0)
                    Read(metadata, metadata.GetString(method.Name), file.GetMethodBody(method.RelativeVirtualAddress).GetILContent());
            }
        }
    }

    /// <summary>Of all that is loaded when somebody first asks.</summary>
    public static CodeReads Program => field ??= new();

    public IReadOnlySet<string> Texts => texts;

    /// <summary>A property that only passes a field on counts if somebody asks for it.</summary>
    public bool IsRead(FieldInfo field)
    {
        var type = field.DeclaringType!;
        var key = ((type.IsGenericType ? type.GetGenericTypeDefinition() : type).Name, field.Name);
        return read.Contains(key) || readByGetters.TryGetValue(key, out var getters) && getters.Overlaps(called);
    }

    private static bool IsOurs(Assembly assembly) =>
        assembly == typeof(ContentCheck).Assembly
        || assembly.GetReferencedAssemblies().Any(reference => reference.Name == typeof(ContentCheck).Assembly.GetName().Name);

    private void Read(MetadataReader metadata, string method, ImmutableArray<byte> code)
    {
        var onlyPassesOn = method.StartsWith("get_", StringComparison.Ordinal) && code.Length <= ShortGetter;
        for (var at = 0; at < code.Length;)
        {
            int operation = code[at++];
            if (operation == 0xfe)
                operation = 0xfe00 | code[at++];
            if (loads.Contains(operation))
                AddField(metadata, onlyPassesOn ? method : null, MetadataTokens(code, at));
            else if (calls.Contains(operation))
                called.Add(NameOf(metadata, MetadataTokens(code, at)));
            else if (operation == OpCodes.Ldstr.Value)
                texts.Add(metadata.GetUserString(
                    (UserStringHandle)System.Reflection.Metadata.Ecma335.MetadataTokens.Handle(BitConverter.ToInt32(code.AsSpan(at, 4)))));
            at += SizeOf(operands[operation], code, at);
        }
    }

    private static EntityHandle MetadataTokens(ImmutableArray<byte> code, int at) =>
        (EntityHandle)System.Reflection.Metadata.Ecma335.MetadataTokens.Handle(BitConverter.ToInt32(code.AsSpan(at, 4)));

    private void AddField(MetadataReader metadata, string? getter, EntityHandle token)
    {
        var key = token.Kind == HandleKind.FieldDefinition
            ? Key(metadata, metadata.GetFieldDefinition((FieldDefinitionHandle)token))
            : Key(metadata, metadata.GetMemberReference((MemberReferenceHandle)token));
        if (getter is null)
            read.Add(key);
        else if (readByGetters.TryGetValue(key, out var getters))
            getters.Add(getter);
        else
            readByGetters.Add(key, [getter]);
    }

    private static (string, string) Key(MetadataReader metadata, FieldDefinition field) =>
        (metadata.GetString(metadata.GetTypeDefinition(field.GetDeclaringType()).Name), metadata.GetString(field.Name));

    private static (string, string) Key(MetadataReader metadata, MemberReference field) =>
        (TypeName(metadata, field.Parent), metadata.GetString(field.Name));

    private static string TypeName(MetadataReader metadata, EntityHandle type) => type.Kind switch
    {
        HandleKind.TypeReference => metadata.GetString(metadata.GetTypeReference((TypeReferenceHandle)type).Name),
        HandleKind.TypeDefinition => metadata.GetString(metadata.GetTypeDefinition((TypeDefinitionHandle)type).Name),
        HandleKind.TypeSpecification => GenericName(metadata, metadata.GetTypeSpecification((TypeSpecificationHandle)type)),
        _ => "",
    };

    // class or struct, then the type that it is made of
    private static string GenericName(MetadataReader metadata, TypeSpecification type)
    {
        var signature = metadata.GetBlobReader(type.Signature);
        if (signature.ReadSignatureTypeCode() != SignatureTypeCode.GenericTypeInstance)
            return "";
        signature.ReadCompressedInteger();
        return TypeName(metadata, signature.ReadTypeHandle());
    }

    private static string NameOf(MetadataReader metadata, EntityHandle method) => method.Kind switch
    {
        HandleKind.MethodDefinition => metadata.GetString(metadata.GetMethodDefinition((MethodDefinitionHandle)method).Name),
        HandleKind.MemberReference => metadata.GetString(metadata.GetMemberReference((MemberReferenceHandle)method).Name),
        HandleKind.MethodSpecification => NameOf(metadata, metadata.GetMethodSpecification((MethodSpecificationHandle)method).Method),
        _ => "",
    };

    private static int SizeOf(OperandType operand, ImmutableArray<byte> code, int at) => operand switch
    {
        OperandType.InlineNone => 0,
        OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
        OperandType.InlineVar => 2,
        OperandType.InlineI8 or OperandType.InlineR => 8,
        OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code.AsSpan(at, 4)),
        _ => 4,
    };
}
