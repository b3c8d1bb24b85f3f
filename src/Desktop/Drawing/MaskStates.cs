/*
 * Sets the card's blend and stencil states for whatever is drawn next. A mask has to be drawn
 * first, in the writing mode, which leaves 1 in the stencil; sprites drawn inside or outside it
 * are then tested against that 1.
 */
using Microsoft.Xna.Framework.Graphics;
using Quadrille.Engine;

namespace Quadrille.Desktop.Drawing;

/// <summary>Sprite masks on the card: a mask marks its pixels in the stencil, others ask for the mark.</summary>
internal sealed class MaskStates
{
    private const int Mark = 1;

    private readonly BlendState noColor = new() { ColorWriteChannels = ColorWriteChannels.None };
    private readonly DepthStencilState writes = Make(CompareFunction.Always, StencilOperation.Replace);
    /// <summary>
    /// Keep leaves the mark as it is, so several sprites can be tested against one mask.
    /// </summary>
    private readonly DepthStencilState inside = Make(CompareFunction.Equal, StencilOperation.Keep);
    private readonly DepthStencilState outside = Make(CompareFunction.NotEqual, StencilOperation.Keep);

    public void Use(GraphicsDevice device, MaskMode mode)
    {
        // Both states are set on each call, so nothing of the previous mode stays behind.
        device.BlendState = mode == MaskMode.Writes ? noColor : BlendState.AlphaBlend;
        device.DepthStencilState = mode switch
        {
            MaskMode.Writes => writes,
            MaskMode.Inside => inside,
            MaskMode.Outside => outside,
            _ => DepthStencilState.None,
        };
    }

    private static DepthStencilState Make(CompareFunction compare, StencilOperation pass) => new()
    {
        DepthBufferEnable = false,
        StencilEnable = true,
        StencilFunction = compare,
        StencilPass = pass,
        ReferenceStencil = Mark,
    };
}
