/*
 * Names three ways to treat texture coordinates outside the image.
 */
namespace OrrinEngine;

public enum TextureWrap
{
    Clamp,
    Repeat,
    Mirror,
}
