/*
 * Chains setup calls on a scene object, so that a nested expression mirrors the tree it builds.
 * The members of the extension block act on the object at once and return it as its own type T, so
 * a subclass keeps its members along the chain. Calls run in written order, which matters where
 * one depends on what is already there.
 */
using System.Diagnostics.CodeAnalysis;

namespace Korvane.Engine;

/// <summary>Lets a template describe a tree as one expression.</summary>
public static class Composing
{
    extension<T>(T self) where T : SceneObject
    {
        public T With(Behaviour behaviour)
        {
            self.Add(behaviour);
            return self;
        }

        public T With<TBehaviour>(TBehaviour behaviour, out TBehaviour added) where TBehaviour : Behaviour
        {
            added = self.Add(behaviour);
            return self;
        }

        // SetParent takes each child from its former parent during the loop, so pass a copy of
        // another object's Children, not the live list.
        public T Holding(params IEnumerable<SceneObject> children)
        {
            foreach (var child in children)
                child.SetParent(self);
            return self;
        }

        /// <summary>Hands out a reference from the middle of an expression.</summary>
        public T As(out T reference) => reference = self;

        public T Named(string name)
        {
            self.Name = name;
            return self;
        }

        // Behaviours on an object built inactive still get OnCreated, but not OnEnabled until it
        // is switched on.
        public T Inactive()
        {
            self.Active = false;
            return self;
        }

        public T At(float x, float y, float z) => self.At(new Vector3(x, y, z));

        public T At(Vector3 localPosition)
        {
            self.LocalPosition = localPosition;
            return self;
        }

        public T Turned(float x, float y, float z)
        {
            self.LocalEulerAngles = new(x, y, z);
            return self;
        }

        public T Scaled(float scale)
        {
            self.LocalScale = new(scale);
            return self;
        }

        /// <summary>Puts the object and the descendants that it has now on a layer.</summary>
        public T OnLayer(int layer)
        {
            // Children held later keep their own layer, so call this after Holding.
            foreach (var node in self.Tree())
                node.Layer = layer;
            return self;
        }
    }

    /// <summary>Neither null nor destroyed.</summary>
    public static bool Exists([NotNullWhen(true)] this SceneObject? self) => self is { IsDestroyed: false };

    /// <inheritdoc cref="Exists(SceneObject?)"/>
    public static bool Exists([NotNullWhen(true)] this Behaviour? self) => self is { IsDestroyed: false };
}
