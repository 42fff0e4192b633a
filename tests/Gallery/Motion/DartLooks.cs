/*
 * Bundles the three materials that all darts share and switch between.
 */
namespace Gallery.Motion;

sealed record DartLooks(Material Alone, Material Touching, Material Inside);
