using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>A kept reference may point to something that has been destroyed since; ask before using it.</summary>
public static class Existence
{
    public static bool Exists([NotNullWhen(true)] this Node? node) => node is { IsGone: false };

    public static bool Exists([NotNullWhen(true)] this Component? component) => component is { IsGone: false };

    /// <summary>The object itself while it exists, otherwise null: <c>view.OrNull()?.Hide()</c>.</summary>
    public static T? OrNull<T>(this T? component) where T : Component => component.Exists() ? component : null;

    public static Node? OrNull(this Node? node) => node.Exists() ? node : null;
}
